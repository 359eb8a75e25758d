/*
 * Builds a music box with a dancing guest on top. AddTo places the box and the dancer separately
 * and then ties the dancer to the box's stage through StaysPut. One trait, Windblown, drives both
 * extras, the quicker animation and the stream of notes, so the two come and go together.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>Somebody dances on a music box. A finger that pulls sideways spins it round, faster than it can dance.</summary>
public static class MusicBoxDancer
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, Figure dancer)
    {
        OlderAbilities.AddTo(scene);
        SceneObject box = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        MonoActor doll = scene.AddGuest(dancer, place.At.X, place.At.Z);
        // While the dancer has the trait its animation runs at 1.8 times the speed.
        doll.SceneObject.Add<TraitAnimationSpeed>(it =>
            (it.actor, it.actorAnimator, it.traitSpeeds) = (doll, doll.Get<PrefabReferences>()!.Animator, [new TraitSpeed(Traits.Windblown, 1.8f)]));
        ParticleSystem notes = doll.SceneObject.AddParticles("Notes", new Vector3(0, 1.2f, 0), it =>
        {
            Particles.MakeNotes(it);
            it.ratePerSecond = 5;
        });
        doll.SceneObject.Add<TraitBasedParticleActivator>(it => it.mappings.Add(new() { trait = Traits.Windblown, particles = [notes] }));
        // The stage is looked up by the name given in Shape, so both have to change together.
        // Dancing and spinning are the behaviours handed over for the time on the stage.
        box.Add<StaysPut>(it => (it.actor, it.place, it.behaviours) = (doll, box.Find("Stage")!.Transform, [Can.KeepDancing, Can.Do("Spin")]));
        box.AnswerTouch("sfx_bell");
        return box;
    }

    private static Model Shape(Color box, Color trim) => new("Music box", make =>
    {
        make.Can(0.95f, 0.5f, default, box, round: 0.1f);
        make.Can(0.99f, 0.09f, new Vector3(0, 0.02f, 0), trim, round: 0.04f);
        make.Can(0.99f, 0.09f, new Vector3(0, 0.4f, 0), trim, round: 0.04f);
        make.Can(0.72f, 0.1f, new Vector3(0, 0.48f, 0), Bright.White, round: 0.04f);
        for (int i = 0; i < 7; i++)
        {
            // Seven studs, 26 degrees apart, are centred on the front: i = 0 gives -78 degrees, i
            // = 3 gives 0 and i = 6 gives 78, so the back stays bare.
            float turn = (i - 3) * 26 * MathF.PI / 180;
            make.Ball(0.07f, new Vector3(MathF.Sin(turn) * 0.95f, 0.26f, -MathF.Cos(turn) * 0.95f), i % 2 == 0 ? Bright.Sun : Bright.White);
        }

        make.Rod(new Vector3(0.9f, 0.25f, 0), new Vector3(1.2f, 0.25f, 0), 0.05f, Bright.Silver);
        make.Cutout(Outlines.Heart(0.28f), 0.07f, new Vector3(1.25f, 0.25f, 0), Bright.Silver, new Vector3(0, 0, 90), round: 0.025f);
        // Level with the top of the white disc, 0.48 + 0.1, so that the dancer's feet rest on it.
        make.Spot("Stage", new Vector3(0, 0.58f, 0));
        make.Obstacle(new Vector3(1.8f, 0.5f, 1.8f), default);
    });
}
