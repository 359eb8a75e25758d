namespace Bravonauts.Casting;

/// <summary>Something that a prop does while it is switched on.</summary>
public abstract class PropBehaviour : Component, IPropBehaviour
{
    private readonly ObservableValue<bool> isActive = new(false);

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public bool Activate()
    {
        isActive.Value = true;
        return true;
    }

    public void Stop() => isActive.Value = false;
}
