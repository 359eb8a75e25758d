namespace Bravonauts.Sounds;

/// <summary>Names a sound by what it is for, such as "jump". Each figure has its own for it.</summary>
public sealed class SoundId : DataAsset;

/// <summary>What one figure plays for a sound id.</summary>
public sealed class SoundMapSo : DataAsset
{
    public const string Unassigned = "Unassigned";

    public SoundId? soundId;
    public string dynamicGroupName = Unassigned;
    public string customEvent = Unassigned;
    public string soundGroup = "";

    public SoundId? SoundId => soundId;

    public string CustomEvent => customEvent;

    public string SoundGroup => soundGroup;
}

/// <summary>All sounds of a figure.</summary>
public abstract class SoundMapCollectionBaseSo : DataAsset
{
    /// <summary>Asks whoever uses the collection to log every look-up.</summary>
    public bool LogEverything;

    public abstract List<SoundMapSo> SoundMaps { get; }

    public SoundMapSo? GetMap(SoundId? id)
    {
        foreach (SoundMapSo map in SoundMaps)
        {
            if (map.soundId == id)
            {
                return map;
            }
        }

        return null;
    }
}

public sealed class SoundMapCollectionSo : SoundMapCollectionBaseSo
{
    public List<SoundMapSo> soundMaps = [];

    public override List<SoundMapSo> SoundMaps => soundMaps;

    public void Add(SoundMapSo newMap) => soundMaps.Add(newMap);
}
