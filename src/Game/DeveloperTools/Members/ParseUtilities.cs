/*
 * Reads typed text into values, moves numbers to and from float, and makes readable names out of
 * code names. Types are matched exactly, so an enum or a nullable number is unknown to it. The Try
 * methods report failure by returning false and don't throw for text that can't be read.
 */
using System.Text.RegularExpressions;

namespace Quillory.DebugWindow;

/// <summary>Turns what developers type into values, and names of code into words.</summary>
public static partial class ParseUtilities
{
    /// <summary>
    /// A failed TryParse leaves its out value at the default, so "abc" for an int gives false and a
    /// boxed 0.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, (bool WasSuccess, object Value)>> TypeParsers = new()
    {
        [typeof(string)] = static text => (true, text),
        [typeof(bool)] = static text => (bool.TryParse(text, out bool value), value),
        [typeof(int)] = static text => (int.TryParse(text, out int value), value),
        [typeof(long)] = static text => (long.TryParse(text, out long value), value),
        [typeof(float)] = static text => (float.TryParse(text, out float value), value),
        [typeof(double)] = static text => (double.TryParse(text, out double value), value),
    };

    /// <summary>"maxSpeed" becomes "Max Speed".</summary>
    public static string PretifyCamelCase(string codeName) =>
        codeName.Length == 0 ? codeName : WordStart().Replace(char.ToUpperInvariant(codeName[0]) + codeName[1..], " $1").Trim();

    /// <summary>What can't be read becomes the type's zero; of unknown types, nothing.</summary>
    public static bool TryParseType(string data, Type type, out object? value)
    {
        (bool wasSuccess, value) = TypeParsers.TryGetValue(type, out Func<string, (bool, object)>? parse) ? parse(data) : (false, null);
        return wasSuccess;
    }

    /// <summary>
    /// Anything else, null included, gives NaN and false. Large whole numbers are rounded, as a
    /// float holds 24 bits: 16777217 becomes 16777216.
    /// </summary>
    public static bool TryParseNumericAsFloat(object? numberObject, out float result)
    {
        result = numberObject switch
        {
            float number => number,
            double number => (float)number,
            int number => number,
            long number => number,
            _ => float.NaN,
        };
        return numberObject is float or double or int or long;
    }

    /// <summary>Whole numbers lose what stands behind the point.</summary>
    public static bool TryParseFloatAsNumeric(float input, Type numericType, out object? value)
    {
        // The branches meet in object, so each number is boxed as its own type: 2.9 for int gives
        // a boxed int 2.
        value = numericType == typeof(float) ? input
            : numericType == typeof(double) ? (double)input
            : numericType == typeof(int) ? (int)input
            : numericType == typeof(long) ? (object)(long)input
            : null;
        return value != null;
    }

    /// <summary>
    /// A word starts at a capital before a small letter, or at one after a small letter, but not at
    /// the very beginning. Runs of capitals stay together: "CurrentFPSValue" becomes "Current FPS
    /// Value".
    /// </summary>
    [GeneratedRegex("(?<!^)([A-Z][a-z]|(?<=[a-z])[A-Z])")]
    private static partial Regex WordStart();
}
