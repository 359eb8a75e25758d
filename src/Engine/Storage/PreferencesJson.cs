using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>How preferences are read and written. The code is made at build time, so that the app's start need not find it out.</summary>
[JsonSerializable(typeof(SortedDictionary<string, JsonElement>))]
[JsonSerializable(typeof(int))]
[JsonSerializable(typeof(string))]
internal sealed partial class PreferencesJson : JsonSerializerContext;
