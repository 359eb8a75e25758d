/*
 * Sets up a windmill with a wind that drives it, and a pumpkin to throw at it. The wind is made
 * first because the mill takes it as an argument, and the mill is then the pumpkin's target.
 * FliesAtTarget knows only IProjectileTarget, so it can be put on other things and aimed at other
 * targets.
 */
using Bravonauts.Projectiles;
using Bravonauts.Weather;
using R3;

namespace Gallery;

internal static class WindmillPlot
{
    public static void Build(Plot plot)
    {
        Wind wind = Breeze.AddTo(plot.Scene, plot.At(-8, 1), Bright.Lime, Bright.Tangerine);
        Windmill mill = BedsheetMill.AddTo(
            plot.Scene, plot.At(0, 2.8f),
            new RideColors(Bright.Cream, Bright.Teal, Bright.Grape, Bright.Rose, Bright.Sky, Bright.Cream, Bright.Lime), wind);
        mill.SceneObject.Add<MendsMill>(it => it.mill = mill);
        SceneObject pumpkin = Toys.PumpkinBomb.AddTo(plot.Scene, plot.At(-4.4f, 0.6f));
        pumpkin.Add<HeardWhenTouched>();
        pumpkin.Add<FliesAtTarget>(it => it.target = mill);
    }
}

/// <summary>A thing that jumps at a target when it is touched, and is back a little later.</summary>
internal sealed class FliesAtTarget : Component
{
    private const float Seconds = 0.8f;

    [Required] public IProjectileTarget? target;

    protected override void OnStart()
    {
        Vector3 place = Transform.Position;
        // Only the first click in 2.4 seconds counts. The jump takes 0.8 and the punch after
        // landing another 0.8, so both are over before the next throw.
        SceneObject.MakeTouchable().OnPointerClick.ThrottleFirst(Seconds * 3).Subscribe(_ =>
        {
            Transform.PlaySound("sfx_throw_heavy");
            Transform.JumpTo(target!.Position, 2, Seconds).OnComplete(() =>
            {
                // The hit and the splat come before the way back, since the splat is spawned at
                // the place of landing.
                target.Hit();
                Particles.PumpkinSplat.Spawn(Transform.Position, Quaternion.Identity);
                Transform.Position = place;
                Transform.PunchScale(new Vector3(-0.9f), Seconds, vibrato: 1);
            });
        }).AddTo(this);
    }
}
