/*
 * Sets up the bunk with its blanket and, separately, the pipe along the ceiling. The two are tied
 * by StationTraits.CeilingPipe: the bunk's seat refuses that trait and the pipe carries it, so
 * both places must name the same one.
 */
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
        // Sits at the front of the shell, at negative z, where the blanket hangs down.
        blanket.AddTouchBox(new Vector3(0, 0.75f, -0.7f), new Vector3(1.7f, 0.7f, 0.9f));
        plan.Services.Get<TouchSounds>()!.things.Add(blanket);
        ComposablePeggedActivity bunk = shell.AddSeat(Traits.Sleeping);
        bunk.cannotHaveActivityTraits.Add(StationTraits.CeilingPipe);
        shell.Add<SleepsAtCeiling>(it => (it.bunk, it.blanket) = (bunk, blanket));
        return bunk;
    }

    public static void AddPipe(StationPlan plan)
    {
        const float top = 6.35f;
        const float far = StationPlan.Left + 0.9f;
        const float near = -7.4f;
        // The points run up, along the ceiling and down again, and the far end mirrors the near
        // one: 1.5, 3.8, 6.35, then back.
        VivadPipeActivity pipe = Pipe.AddTo(
            plan.Scene,
            StationLook.Colors,
            new Vector3(near, 1.5f, 3.6f),
            new Vector3(near - 0.4f, 3.8f, 4.9f),
            new Vector3(near - 1.6f, top, 5.4f),
            new Vector3(far + 1.6f, top, 5.4f),
            new Vector3(far + 0.4f, 3.8f, 4.9f),
            new Vector3(far, 1.5f, 3.6f));
        pipe.activityTraits.traits.Add(StationTraits.CeilingPipe);
        plan.Services.Add<VivadPipeRemainingHeroOfferer>();
    }
}
