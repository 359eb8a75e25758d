using System.Text.Json;
using System.Text.Json.Serialization;

namespace Engine;

/// <summary>How banks are read. The code is made at build time, so that the app's start need not find it out.</summary>
[JsonSourceGenerationOptions(
    IncludeFields = true,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true,
    AllowDuplicateProperties = false,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow)]
[JsonSerializable(typeof(SoundBank))]
internal sealed partial class SoundBankJson : JsonSerializerContext;
