using Bravonauts.Casting;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The machine that makes a toy out of three bricks. Nobody takes the toy away before it is done.</summary>
public sealed class BABSComposedObjectController : BusyActivity
{
    private readonly ObservableValue<bool> isCompleted = new();

    /// <summary>All that the toy needs is there, and the button can be pressed.</summary>
    public ReadOnlyObservableValue<bool> IsCompleted => isCompleted;
}
