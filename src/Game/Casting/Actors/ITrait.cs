namespace Bravonauts.Casting;

/// <summary>
/// A key for the state of actors, props and activities: idle, dragged, in air, hero …
/// Two traits are the same only when they are the same object.
/// </summary>
public interface ITrait;

/// <summary>A trait that content names.</summary>
public sealed class Trait : DataAsset, ITrait;

/// <summary>A private mark that a component makes for itself.</summary>
public sealed class AnonymousTrait : ITrait;

public interface ITraitQueryable
{
    /// <summary>A property that is there from the first question on and follows every later change.</summary>
    ReadOnlyObservableValue<bool> GetTrait(ITrait trait);

    /// <summary>Whether it has the trait at this moment. Who asks so leaves no property behind: everybody is asked for everything.</summary>
    bool HasNow(ITrait trait) => GetTrait(trait).Value;
}

public interface ITraited : ITraitQueryable
{
    void AddTrait(ITrait trait);

    bool RemoveTrait(ITrait trait);
}
