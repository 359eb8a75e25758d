namespace Bravonauts.Casting;

/// <summary>Says what a behaviour is good for. Tags of one name are equal, whatever their form.</summary>
public interface IBehaviourTag
{
    string TagName { get; }
}

public readonly struct BehaviourTag(string tagName) : IBehaviourTag
{
    public string TagName => tagName;

    public override bool Equals(object? obj) => obj is IBehaviourTag other && other.TagName == tagName;

    public override int GetHashCode() => tagName.GetHashCode();

    public override string ToString() => tagName;
}

/// <summary>A tag that content names.</summary>
public sealed class ScriptableBehaviourTag : DataAsset, IBehaviourTag
{
    public string TagName => Name;

    public override bool Equals(object? obj) => obj is IBehaviourTag other && other.TagName == Name;

    public override int GetHashCode() => Name.GetHashCode();
}
