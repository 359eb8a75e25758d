namespace Bravonauts.Places.SpaceStation;

/// <summary>A kind of plant, and the voice with which it sings.</summary>
[Authored]
public sealed class PlantVoiceMapping
{
    /// <summary>Carries a <see cref="GrowablePlant"/> and an actor.</summary>
    public SceneObject? growablePlantPrefab;
    public Trait? voiceTrait;
}

/// <summary>Chooses what grows next: never the same kind twice in a row.</summary>
public sealed class PlantVoiceMappingProvider : Component
{
    /// <summary>What grows first. It is one of the others, too.</summary>
    [Required] public PlantVoiceMapping? firstPlantMapping;

    /// <summary>At least two.</summary>
    public List<PlantVoiceMapping> growablePlantMappings = [];

    private PlantVoiceMapping? last;

    public PlantVoiceMapping GetPlantMapping() =>
        last = last == null ? firstPlantMapping! : Rng.Pick([.. growablePlantMappings.Where(kind => kind != last)]);
}
