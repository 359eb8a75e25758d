/*
 * Builds a bed with three pumpkins and the activity that makes them explode. AddTo places the
 * model, serves the pumpkins and gives the activity its splatter canvas, particles, sounds and
 * three actor sources: for pumpkins, for villains and for whoever holds something. The sources are
 * children of the patch and go with it.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Everyday;

namespace Bravonauts.Content.Kits;

/// <summary>A bed of pumpkins that burst when they are tapped, wherever the child has carried them, and grow again.</summary>
public static class PumpkinPatch
{
    /// <param name="splatters">Where the goo lands. A scene that has no such canvas yet gets one.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, SceneObject? splatters = null)
    {
        SceneObject patch = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        // Three, as many as Shape has places, and each call makes a template of its own.
        patch.Serve(Pumpkin(), Pumpkin(), Pumpkin());
        patch.Add<BAPPumpkinExplosionActivity>(it =>
        {
            (it.splatterCanvas, it.particles) =
                (splatters ?? GooPot.AddSplatters(scene, Bright.Tangerine).SceneObject, Particles.PumpkinSplat.Get<ParticleSystem>());
            (it.cacklorLughSG, it.pumpkinSG) = ("vo_Zbv_cacklor_giggle", "sfx_Zbv_pumpkin_bomb_hit_01");
            it.pumpkinActorSource = With("Pumpkins", Traits.Pumpkin);
            it.cacklorActorSource = With("Villains", Traits.Villain);
            it.holdingPumpkinActorSource = With("Holders", Traits.HoldingItem);
        });
        return patch;

        // One object for each source, so that their traits stay apart: an actor needs just the one
        // trait to be found.
        TraitBasedActorSource With(string name, Trait trait) =>
            new SceneObject(name, patch.Transform).Add<TraitBasedActorSource>(it => it.mustHaveTraits.Add(trait));
    }

    private static SceneObject Pumpkin() => Thing.Make(Toys.PumpkinBomb, Traits.Pumpkin);

    private static Model Shape(Color soil, Color leaves) => new("Pumpkin patch", make =>
    {
        make.Ball(new Vector3(1.9f, 0.16f, 0.7f), new Vector3(0, 0.02f, 0), soil);
        make.Tube([new(-1.5f, 0.16f, 0.3f), new(-0.7f, 0.3f, 0.42f), new(0, 0.18f, 0.34f), new(0.7f, 0.32f, 0.42f), new(1.5f, 0.16f, 0.3f)],
            0.045f, leaves);
        // Eight leaves from -1.54 to 1.54. Height repeats after two and depth after three, so only
        // the seventh leaf matches the first in both, and its turn of 300 degrees still sets it
        // apart.
        for (int i = 0; i < 8; i++)
        {
            float x = (i - 3.5f) * 0.44f;
            make.Ball(new Vector3(0.24f, 0.05f, 0.18f), new Vector3(x, 0.2f + i % 2 * 0.1f, i % 3 * 0.12f + 0.16f), leaves,
                new Vector3(-20, i * 50, i % 2 * 30 - 15));
        }

        for (int i = 0; i < 3; i++)
        {
            // At -1, 0 and 1, a little in front of the vine.
            make.Spot($"Place {i + 1}", new Vector3(i - 1, 0.14f, -0.15f));
        }
    });
}
