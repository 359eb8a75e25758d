using Bravonauts.Casting;
using Bravonauts.Rides;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Where Bristle sleeps as long as nobody lifts his blanket, and where a pipe leads along the ceiling to the garden.</summary>
internal static class BunkCorner
{
    public static readonly Vector3 Place = new(-4.6f, 0, 3.9f);

    public static ComposablePeggedActivity AddTo(StationPlan plan)
    {
        Scene scene = plan.Scene;
        SceneObject shell = BunkLook.Shell.AddTo(scene, Place);
        SceneObject blanket = BunkLook.Blanket.AddTo(scene, Place);
        blanket.AddTouchBox(new Vector3(0, 0.75f, -0.7f), new Vector3(1.7f, 0.7f, 0.9f));
        ComposablePeggedActivity bunk = shell.AddSeat(Traits.Sleeping);
        shell.Add<SleepsAtCeiling>(it => (it.bunk, it.blanket) = (bunk, blanket));
        return bunk;
    }

    public static void AddPipe(StationPlan plan)
    {
        float top = 6.3f;
        Pipe.AddTo(
            plan.Scene,
            StationLook.Colors,
            new Vector3(-8.3f, 1.5f, 3.4f),
            new Vector3(-8.9f, 3.6f, 4.6f),
            new Vector3(-9.8f, top, 4.9f),
            new Vector3(-12.4f, top, 4.9f),
            new Vector3(-13.2f, 3.6f, 4.6f),
            new Vector3(-13.8f, 1.5f, 3.4f));
        plan.Services.Add<VivadPipeRemainingHeroOfferer>();
    }
}
