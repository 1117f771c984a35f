#ifdef __SANITIZE_ADDRESS__

// Graphics drivers and fontconfig keep some memory to the end. To be told from leaks of our own they have to stay
// loaded until then.
extern "C" int dlclose(void*) { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libLLVM\nleak:_dri.so\nleak:libfontconfig\n"; }

#endif
