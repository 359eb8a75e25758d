namespace Bravonauts.Casting;

/// <summary>Stands for the owner of props that a system runs, such as a throw. Anyone may take them back.</summary>
public sealed class NullPropOwner : Component, IPropOwner
{
    public HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent) => new(true, prop);

    public IActivity? GetOwningActivity() => null;
}
