namespace Bravonauts.Sounds;

public enum OverrideOperations
{
    Base = 0,
    None = 1,
    Overlay = 2,
    Replace = 3,
    Remove = 4,
    Except = 5,
    Difference = 6,
}

[Authored]
public sealed class OverrideOperationVo
{
    public OverrideOperations operation = OverrideOperations.Overlay;
    public SoundMapCollectionSo? collection;

    public OverrideOperations Operation => operation;

    public SoundMapCollectionSo? Collection => collection;
}

/// <summary>A collection put together from others. What came of it is in <see cref="output"/>.</summary>
public sealed class SoundMapOverridesSo : SoundMapCollectionBaseSo
{
    public List<OverrideOperationVo> collections = [];
    public List<SoundMapSo> output = [];

    public override List<SoundMapSo> SoundMaps => output;
}
