namespace Engine;

/// <summary>
/// Shared settings or an identity (a trait, a sound id, a behaviour): one instance with a name, compared by reference
/// and never copied with the components that refer to it.
/// </summary>
public abstract class DataAsset
{
    public string Name { get; init; } = "";

    public override string ToString() => Name.Length > 0 ? Name : GetType().Name;
}
