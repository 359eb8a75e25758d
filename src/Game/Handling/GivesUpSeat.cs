using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Handling;

/// <summary>Has a seat cleared for whom it belongs to.</summary>
public sealed class GivesUpSeat : Activity
{
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>Whoever sits there gets up.</summary>
    public void Clear(MonoSnapPeg seat)
    {
        if (seat.PeggedActors.Value is { } sitter && Borrow(sitter) is { } stay)
        {
            Vector3 place = seat.Transform.Position;
            stay.HopTo(new FreeGround(CastingService, Stage.Get<NavigationWorld>(), mainCamera).Before(place, zPlane.GetZPlane(place), stay.Actor));
        }
    }
}
