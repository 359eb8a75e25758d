namespace Bravonauts.Places.SpaceStation;

/// <summary>What a slot of the machine takes from a brick.</summary>
public enum BABSBrickProperty
{
    Color = 0,

    /// <summary>The particles.</summary>
    Material = 1,
    Audio = 2,
}

/// <summary>How something from the lab looks and sounds. Every brick has all of it.</summary>
[Authored]
public sealed class BABSBrickData
{
    /// <summary>Counts as none.</summary>
    public static readonly Color NoColor = new(0.5f, 0.5f, 0.5f);

    public Color color = NoColor;

    /// <summary>Bursts when the thing is tapped.</summary>
    public ParticleSystem? explosionParticleSystem;

    /// <summary>What the thing wears.</summary>
    public ParticleSystem? loopingParticleSystem;
    public string? loopingSoundGroup;

    /// <summary>Heard when the thing is tapped.</summary>
    public string? mainSoundGroup;

    public BABSBrickData()
    {
    }

    public BABSBrickData(BABSBrickData other)
    {
        color = other.color;
        SetParticleSystem(other.explosionParticleSystem, other.loopingParticleSystem);
        SetAudio(other.loopingSoundGroup, other.mainSoundGroup);
    }

    public Color Color => color;

    public ParticleSystem? ExplosionParticleSystem => explosionParticleSystem;

    public ParticleSystem? LoopingParticleSystem => loopingParticleSystem;

    public string? LoopingSoundGroup => loopingSoundGroup;

    public string? MainSoundGroup => mainSoundGroup;

    public bool IsComplete =>
        color != NoColor
        && explosionParticleSystem != null && loopingParticleSystem != null
        && !string.IsNullOrEmpty(loopingSoundGroup) && !string.IsNullOrEmpty(mainSoundGroup);

    public void SetColor(Color newColor) => color = newColor;

    public void SetParticleSystem(ParticleSystem? explosion, ParticleSystem? looping) =>
        (explosionParticleSystem, loopingParticleSystem) = (explosion, looping);

    public void SetAudio(string? looping, string? main) => (loopingSoundGroup, mainSoundGroup) = (looping, main);
}
