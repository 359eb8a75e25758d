using Bravonauts.DeveloperTools;
using Bravonauts.DeveloperTools.Validation;

namespace Bravonauts.Sounds;

[Authored]
public sealed class SoundMapping
{
    public SoundId? id;
    public string soundGroup = SoundIdMapping.None;
}

/// <summary>The sounds of one object by their ids, for objects that are no actors.</summary>
public sealed class SoundIdMapping : Component, IValidatable
{
    public const string None = "[None]";

    [AllNonNull] public List<SoundMapping> soundMappings = [];

    public string GetSoundGroup(SoundId? id) => id == null ? None : soundMappings.Find(mapping => mapping.id == id)?.soundGroup ?? None;

    public bool IsValid(out string[] errorMessages)
    {
        errorMessages =
        [
            .. soundMappings.Index()
                .Where(entry => string.IsNullOrEmpty(entry.Item.soundGroup) || entry.Item.id == null)
                .Select(entry => $"Sound mapping at index {entry.Index} is invalid!"),
        ];
        return errorMessages.Length == 0;
    }
}
