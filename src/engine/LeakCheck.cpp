#ifdef __SANITIZE_ADDRESS__

// Graphics drivers, fontconfig and libdbus keep some memory to the end. To be told from leaks of our own they have to
// stay loaded until then.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libLLVM\nleak:_dri.so\nleak:libfontconfig\nleak:libdbus\n";
}
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

// Variables of a thread in a library that was loaded later: the checker asks where they lie, takes those near the start
// of a page for what an older C library has there, and then crashes or reads on for hours. It finds them without
// asking.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

#endif
