#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

#include "engine/draw/Picture.h"
#include "toolkit/io/data/QZAnimationCurve.h"
#include "toolkit/io/data/QZDataElement.h"

namespace Tessera {

/// Calls `KIND(name, type)` for each kind of value that a record holds, in the order of their numbers.
#define QZ_DATA_KINDS(KIND)                  \
    KIND(Bool, bool)                         \
    KIND(Short, std::int16_t)                \
    KIND(Int, std::int32_t)                  \
    KIND(Long, std::int64_t)                 \
    KIND(Float, float)                       \
    KIND(Double, double)                     \
    KIND(Vector2, engine::Vector2)           \
    KIND(Vector3, engine::Vector3)           \
    KIND(Vector4, engine::Vector4)           \
    KIND(Quaternion, engine::Quaternion)     \
    KIND(Color, engine::Color)               \
    KIND(Color32, engine::Pixel)             \
    KIND(String, std::optional<std::string>) \
    KIND(AnimationCurve, std::shared_ptr<QZAnimationCurve>)

/// One value with its kind. In JSON every number is a text: {"type":"Vector3","x":"1.","y":"2.5","z":"0."}.
class QZDataRecord : public QZDataElement {
public:
#define QZ_NAME(name, type) , name
#define QZ_TYPE(name, type) , type
    enum class DataType { Unintialised QZ_DATA_KINDS(QZ_NAME) };
    using Data = std::variant<std::monostate QZ_DATA_KINDS(QZ_TYPE)>;
#undef QZ_NAME
#undef QZ_TYPE

    QZDataRecord() = default;
    explicit QZDataRecord(Data value) { SetValue(std::move(value)); }
    static QZDataRecord FromHashtable(const game::JsonValue& table);

    DataType Type() const { return type; }
    void SetValue(Data value);

    /// Only of just that kind. Of a record that is `Unintialised` a text and a curve are none.
    template <class T>
    T Get() const {
        if (const T* value = std::get_if<T>(&data)) return *value;
        if constexpr (std::is_same_v<T, std::optional<std::string>> ||
                      std::is_same_v<T, std::shared_ptr<QZAnimationCurve>>)
            if (std::holds_alternative<std::monostate>(data)) return {};
        throw std::invalid_argument("the record holds another kind of value");
    }
#define QZ_GETTER(name, type) \
    type Get##name() const { return Get<type>(); }
    QZ_DATA_KINDS(QZ_GETTER)
#undef QZ_GETTER

    game::JsonValue EncodeToCollection() const override;
    /// When it fails, the record has the new type and its old value.
    void DecodeFromCollection(const game::JsonValue& table) override;

    // --- The texts. Numbers are written with "." everywhere; a lone "," is read as one.
    static DataType StringToDataType(std::string_view text);
    static bool StringToBool(std::string_view text);
    static std::int16_t StringToShort(std::string_view text);
    static std::int32_t StringToInt(std::string_view text);
    static std::int64_t StringToLong(std::string_view text);
    static float StringToFloat(std::string_view text);
    static double StringToDouble(std::string_view text);
    static std::uint8_t StringToByte(std::string_view text);
    static WrapMode StringToWrapMode(std::string_view text);
    static std::string BoolToString(bool value) { return value ? "True" : "False"; }
    static std::string ShortToString(std::int16_t value) { return std::to_string(value); }
    static std::string IntToString(std::int32_t value) { return std::to_string(value); }
    static std::string LongToString(std::int64_t value) { return std::to_string(value); }
    /// Seven digits, at most nine of them after the point, which always stands: "2.", "0.3333333".
    static std::string FloatToString(float value);
    static std::string DoubleToString(double value);
    static std::string ByteToString(std::uint8_t value) { return std::to_string(value); }
    static std::string WrapModeToString(WrapMode mode) { return engine::nameOf(mode); }

private:
    DataType type = DataType::Unintialised;
    Data data;
};

}  // namespace Tessera
