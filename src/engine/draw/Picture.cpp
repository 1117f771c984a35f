/*
 * Turns PNG and JPEG bytes into pixels with the bottom row first, and back again. The first bytes
 * choose the reader, whose constructor has read the head by the time it returns, so the size can
 * be checked before memory for the pixels is taken. Failures in either library become
 * std::runtime_error, and fromFile puts the file's path in front. The structs around the
 * libraries' state release it in their destructors, also when an exception passes through.
 */
#include "engine/draw/Picture.h"

#include <jerror.h>
#include <jpeglib.h>
#include <png.h>

#include <cstdio>
#include <stdexcept>
#include <string>

#include "engine/core/Text.h"
#include "engine/data/Files.h"

namespace engine {

namespace {

// A small file could else ask for all the memory there is.
constexpr unsigned kLongestSide = 16384, kMostPixels = 4096 * 4096;

std::uint8_t channel(float value) { return std::uint8_t(std::nearbyint(clamp01(value) * 255)); }

// The sides are tested first so that the product cannot overflow: at most 16384 * 16384, which
// fits in 32 bits. 16384 x 1024 just passes, 16384 x 1025 does not.
void refuseLarge(unsigned width, unsigned height) {
    if (width > kLongestSide || height > kLongestSide || width * height > kMostPixels)
        throw std::runtime_error("the picture is too large");
}

/// A PNG file of which the head has been read.
struct PngReader : png_image {
    // The struct must be zeroed and carry its version before libpng accepts it. The exception
    // copies `message`, which is part of the object that goes away here.
    explicit PngReader(std::span<const std::uint8_t> bytes) : png_image{} {
        version = PNG_IMAGE_VERSION;
        if (!png_image_begin_read_from_memory(this, bytes.data(), bytes.size())) throw std::runtime_error(message);
    }
    ~PngReader() { png_image_free(this); }
    // A copy would share libpng's inner state and free it a second time.
    PngReader(const PngReader&) = delete;
};

Picture decodePng(std::span<const std::uint8_t> bytes) {
    PngReader image(bytes);
    refuseLarge(image.width, image.height);
    // Set between head and pixels: libpng then converts whatever the file holds to four bytes a
    // pixel, the layout of Pixel.
    image.format = PNG_FORMAT_RGBA;
    Picture picture(int(image.width), int(image.height));
    // A negative stride makes libpng put the file's top row last in memory, though it is still
    // given the start of the buffer. A width of 3 gives -12.
    const int upwards = -int(image.width) * 4;
    if (!png_image_finish_read(&image, nullptr, picture.pixels().data(), upwards, nullptr))
        throw std::runtime_error(image.message);
    return picture;
}

// The library reports errors through a call that must not return.
[[noreturn]] void throwJpegError(j_common_ptr codec) {
    char reason[JMSG_LENGTH_MAX];
    codec->err->format_message(codec, reason);
    throw std::runtime_error(reason);
}

// Shared by reading and writing. `err` is set before the library's create call, which may already
// report through it, and points into this object, so the object must stay where it was built.
template <class Codec, void (*destroy)(Codec*)>
struct JpegCodec : Codec {
    jpeg_error_mgr errors;
    JpegCodec() : Codec{} {
        this->err = jpeg_std_error(&errors);
        errors.error_exit = throwJpegError;
        errors.output_message = [](j_common_ptr) {};
        // Warnings do not stop the library by themselves. Only the one for data that ends too
        // early is raised to an error; the others are dropped.
        errors.emit_message = [](j_common_ptr codec, int) {  // a grey rest is no picture
            if (codec->err->msg_code == JWRN_JPEG_EOF) throwJpegError(codec);
        };
    }
    ~JpegCodec() { destroy(this); }
};

/// A JPEG file of which the head has been read.
struct JpegReader : JpegCodec<jpeg_decompress_struct, jpeg_destroy_decompress> {
    // The library keeps the pointer to the bytes, so they must outlive the reader. If the head is
    // bad, the base is already complete and its destructor cleans up.
    explicit JpegReader(std::span<const std::uint8_t> bytes) {
        jpeg_create_decompress(this);
        jpeg_mem_src(this, bytes.data(), bytes.size());
        jpeg_read_header(this, TRUE);
    }
};

Picture decodeJpeg(std::span<const std::uint8_t> bytes) {
    JpegReader codec(bytes);
    refuseLarge(codec.image_width, codec.image_height);
    // Has to be chosen before decompression starts. The library fills the missing alpha with 255.
    codec.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&codec);
    Picture picture(int(codec.output_width), int(codec.output_height));
    while (codec.output_scanline < codec.output_height) {
        // The library counts lines from the top: of four lines, 0 goes to row 3 and 3 to row 0.
        // Each call moves `output_scanline` on, which ends the loop.
        auto row = reinterpret_cast<JSAMPROW>(&picture.at(0, picture.height() - 1 - int(codec.output_scanline)));
        jpeg_read_scanlines(&codec, &row, 1);
    }
    return picture;
}

// The length is tested first because the comparison reads eight bytes.
bool isPng(std::span<const std::uint8_t> bytes) { return bytes.size() > 8 && png_sig_cmp(bytes.data(), 0, 8) == 0; }
bool isJpeg(std::span<const std::uint8_t> bytes) { return bytes.size() > 2 && bytes[0] == 0xff && bytes[1] == 0xd8; }
[[noreturn]] void refuse() { throw std::runtime_error("neither a PNG nor a JPEG picture"); }

/// What `read` makes of the file's bytes; errors name the file.
template <class Read>
auto fromFile(const std::filesystem::path& file, Read&& read) {
    // `bytes` owns what the span shows, so `read` must return nothing that points into it. An
    // empty file gets this far and is then refused as neither format.
    const std::optional<std::string> bytes = files::read(file);
    if (!bytes) throw std::runtime_error(file.string() + ": there is no such file");
    try {
        return read(std::span(reinterpret_cast<const std::uint8_t*>(bytes->data()), bytes->size()));
    } catch (const std::exception& error) { throw std::runtime_error(file.string() + ": " + error.what()); }
}

}  // namespace

Pixel::Pixel(const Color& color) : r(channel(color.r)), g(channel(color.g)), b(channel(color.b)), a(channel(color.a)) {}

Picture::Picture(int width, int height, Pixel fill)
    : width_(width), height_(height), pixels_(std::size_t(width) * height, fill) {}

Picture Picture::decode(std::span<const std::uint8_t> bytes) {
    if (isPng(bytes)) return decodePng(bytes);
    if (isJpeg(bytes)) return decodeJpeg(bytes);
    refuse();
}

Picture Picture::load(const std::filesystem::path& file) { return fromFile(file, decode); }

// Decodes no pixels and sets no limit, so it also gives the size of a picture that `load` refuses
// as too large.
Picture::Size Picture::sizeOf(const std::filesystem::path& file) {
    return fromFile(file, [](std::span<const std::uint8_t> bytes) -> Size {
        if (isPng(bytes)) {
            const PngReader image(bytes);
            return {int(image.width), int(image.height)};
        }
        if (!isJpeg(bytes)) refuse();
        const JpegReader image(bytes);
        return {int(image.image_width), int(image.image_height)};
    });
}

std::vector<std::uint8_t> Picture::png() const {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width_);
    image.height = png_uint_32(height_);
    image.format = PNG_FORMAT_RGBA;
    // An upper bound for the encoded size. The call below takes it as the room there is and
    // replaces it with the bytes written, to which the vector is then cut.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::vector<std::uint8_t> bytes(size);
    if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, pixels_.data(), -width_ * 4, nullptr))
        throw std::runtime_error(image.message);
    bytes.resize(size);
    return bytes;
}

std::vector<std::uint8_t> Picture::jpeg(int quality) const {
    JpegCodec<jpeg_compress_struct, jpeg_destroy_compress> codec;
    jpeg_create_compress(&codec);
    unsigned char* encoded = nullptr;
    unsigned long size = 0;
    // Holds a reference because `encoded` is still null here; the library stores its own malloc'ed
    // buffer there later.
    struct Free {
        unsigned char*& bytes;
        ~Free() { free(bytes); }
    } freeAtEnd{encoded};
    jpeg_mem_dest(&codec, &encoded, &size);
    codec.image_width = JDIMENSION(width_);
    codec.image_height = JDIMENSION(height_);
    codec.input_components = 4;
    codec.in_color_space = JCS_EXT_RGBA;
    // Derives its settings from the input colour space, so that comes before it, and quality and
    // sampling, which it would reset, come after.
    jpeg_set_defaults(&codec);
    jpeg_set_quality(&codec, std::clamp(quality, 1, 100), TRUE);
    // By default colour is kept at half the resolution in both directions; equal factors keep it
    // whole. A quality of 89 still gets the default.
    if (quality >= 90) codec.comp_info[0].h_samp_factor = codec.comp_info[0].v_samp_factor = 1;  // keeps edges crisp
    jpeg_start_compress(&codec, TRUE);
    while (codec.next_scanline < codec.image_height) {
        const Pixel* source = &at(0, height_ - 1 - int(codec.next_scanline));
        // The library's interface lacks const, but it only reads the row.
        auto row = reinterpret_cast<JSAMPROW>(const_cast<Pixel*>(source));
        jpeg_write_scanlines(&codec, &row, 1);
    }
    // Writes out the rest; only now are `encoded` and `size` final. The returned vector is a copy,
    // made before the buffer is freed.
    jpeg_finish_compress(&codec);
    return {encoded, encoded + size};
}

void Picture::save(const std::filesystem::path& file, int quality) const {
    const std::string ending = lowered(file.extension().string());
    // Encoded before anything touches the disk, so a failure here leaves neither folder nor file.
    // PNG ignores the quality.
    const auto bytes = ending == ".jpg" || ending == ".jpeg" ? jpeg(quality) : png();
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    files::write(file, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

}  // namespace engine
