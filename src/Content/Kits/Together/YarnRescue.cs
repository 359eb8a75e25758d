using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Modelling;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Nobody is lost out of the picture: who falls there is pulled back on a line of yarn by the nearest hero, or from the sky, and
/// heroes who sling yarn swing back by themselves.
/// </summary>
public static class YarnRescue
{
    /// <summary>Round the tummy of whoever hangs on a line.</summary>
    private static readonly Model Loops = new("Loops of yarn", make =>
    {
        make.IsOffGround = true;
        for (int i = -1; i <= 1; i++)
        {
            make.Tube([.. Enumerable.Range(0, 13).Select(at => Ring(at / 12f, 0.4f, 0.1f * i))], 0.055f, i == 0 ? Bright.White : Bright.Sun);
        }
    });

    /// <param name="middle">Of the ground, in view, on which they are put down.</param>
    public static RescueFallingActorActivity AddTo(Scene scene, Vector3 middle, float width)
    {
        SceneObject rescue = scene.Create("Rescue", middle);
        rescue.Layer = Layers.IgnoreRays;
        rescue.Add<MonoArea>(area =>
        {
            area.areaCollider = rescue.Add<BoxCollider>(box =>
                (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.2f, 0), new Vector3(width, 1, 1.6f), true));
            area.areaTraits.Add(Traits.SafeGround);
        });
        AddSwings(scene, rescue, middle, width);
        return rescue.Add<RescueFallingActorActivity>(it =>
        {
            it.rescuableActorFilterObject =
                scene.Carrier<TraitBasedActorFilter>(who => who.cannotHaveAny = [Traits.Hero, Traits.Thing, Traits.Villain]);
            it.rescuerActorFilterObject = scene.FilterFor(Traits.LineSlinger, Traits.Idle);
            (it.rescueTargetAreaMustHaveAllTraits, it.webPrefab, it.webAttachModel) =
                ([Traits.SafeGround], LineSlingers.MakeLine(Bright.White), Loops.Make());
        });
    }

    private static void AddSwings(Scene scene, SceneObject rescue, Vector3 middle, float width)
    {
        // Whoever is anywhere on the stage is with the others.
        SceneObject stage = new("Stage", rescue.Transform, new Vector3(0, 3, -middle.Z)) { Layer = Layers.IgnoreRays };
        stage.Add<MonoArea>(area =>
            area.areaCollider = stage.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(width + 2, 9, 14), true)));
        stage.Add<WebSwingNavigationStrategy>();
        stage.Add<WebBackToScreenActivity>(it =>
        {
            it.actorFilterObject = scene.FilterFor(Traits.LineSlinger);
            it.activeHeroActorFilterObject = scene.Carrier<TraitBasedActorFilter>();
            (it.webSwingNavigationStrategyObject, it.areaMustHaveAllTraits, it.swingTeleportZPos) = (stage, [Traits.SafeGround], middle.Z);
        });
    }

    private static Vector3 Ring(float share, float radius, float height)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * share);
        return new Vector3(cosine * radius, height + sine * 0.05f, sine * radius);
    }
}
