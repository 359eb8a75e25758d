/*
 * Builds the flower from a model and hangs three behaviours on it: a head that answers touch with
 * a puff of seeds, a leaf seat that throws its sitter up, and a box of air that lends the
 * Windblown trait to those inside. AddTo does the wiring and returns the activity of the air, not
 * the flower. The puff is made once and shared between flowers, while the drifting seeds belong to
 * each flower; both take their looks from MakeSeeds. A throw also sets off the head's answer, so
 * the head has to be wired before the seat.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A dandelion as high as a house. Around it everybody sinks as softly as its seeds, and its leaf throws up whoever sits down on it.
/// </summary>
public static class GiantDandelion
{
    private const float Height = 3.4f;
    private const float HeadRadius = 0.85f;
    /// <summary>
    /// Half the width of the soft air and of the drifting seeds. Both use 2 * Reach = 5.2, so the
    /// seeds show where one sinks slowly; change it here and they stay together.
    /// </summary>
    private const float Reach = 2.6f;

    /// <summary>To where a finger lets go of somebody who seems to be above the flower.</summary>
    private const float Depth = 12;

    /// <summary>
    /// One template for the heads of all flowers, so a change made for one flower would show on the
    /// others.
    /// </summary>
    private static readonly SceneObject Seeds = MakeBurst();

    public static NewSlowFallActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject flower = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        SceneObject head = flower.Find("Head")!;
        head.AddTouchBox(default, new Vector3(2 * HeadRadius));
        head.Add<AnswersTouch>(it => (it.soundGroup, it.effect, it.swing) = ("sfx_dandelion", Seeds, new Vector3(0, 0, 7)));
        flower.AddTouchBox(new Vector3(0.2f, 0.4f, -0.2f), new Vector3(3, 0.9f, 1.8f));
        ComposablePeggedActivity seat = flower.AddSeat(Traits.Sitting, sound: "sfx_leaves");
        seat.CallOnTap(head);
        // The goal is 4 units up (3.4 + 0.6), inside the soft air that spans 0.1 to 7.3, so
        // whoever is let go there sinks gently. As the goal itself is that high, the arc needs
        // just 0.4 on top instead of the default 1.
        flower.Add<ThrowsOff>(it =>
        {
            (it.seat, it.goal, it.height) =
                (seat, new SceneObject("Goal", flower.Transform, new Vector3(1.5f, Height + 0.6f, -1.2f)).Transform, 0.4f);
            // Needs the AnswersTouch added to the head above, or the lookup gives null.
            it.onThrow.Call(head.Get<AnswersTouch>()!, it => it.Answer());
        });
        flower.AddParticles("Seeds", new Vector3(0, Height * 0.6f, 0), it =>
        {
            MakeSeeds(it);
            it.playsOnEnable = true;
            // With lives of 3 to 5 seconds this keeps about 7 to 11 seeds in the air at once.
            it.ratePerSecond = 2.2f;
            it.area = new Vector3(2 * Reach, Height, 2);
            it.lifetime = (3, 5);
        });
        // The box is far larger than the flower and reaches well in front of it, so it must let
        // rays pass, or it would catch the finger before the head and the leaf.
        SceneObject air = new("Soft air", flower.Transform, new Vector3(0, 3.7f, 0)) { Layer = Layers.IgnoreRays };
        MonoArea area = air.Add<MonoArea>(it =>
            it.areaCollider = air.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2 * Reach, 7.2f, Depth), true)));
        return air.Add<NewSlowFallActivity>(it =>
            (it.actorSourceComponent, it.traitsToAdd) = (air.Add<AreaBasedActorSource>(source => source.area = area), [Traits.Windblown]));
    }

    private static SceneObject MakeBurst()
    {
        var burst = new SceneObject("Dandelion seeds");
        burst.Add<ParticleSystem>(it =>
        {
            // Has to come first: speed and spread are set again below, and MakeSeeds would
            // overwrite them with the values for slow drifting.
            MakeSeeds(it);
            it.duration = 0.1f;
            it.bursts = [new ParticleBurst((16, 20))];
            it.radius = (0.5f, 0.9f);
            it.spread = (0, 110);
            it.speed = (0.8f, 2.2f);
            it.lifetime = (1.6f, 2.8f);
            (it.drag, it.destroysItself) = (1.2f, true);
        });
        return burst;
    }

    private static void MakeSeeds(ParticleSystem seeds)
    {
        seeds.SharedMaterial = EffectPictures.Twinkle;
        seeds.size = (0.14f, 0.26f);
        seeds.rotation = (0, 360);
        seeds.spin = (-40, 40);
        (seeds.speed, seeds.gravity, seeds.spread) = ((0.1f, 0.3f), 0.02f, (0, 180));
        // Fades in over the first 15 percent of a life and out over the last 20, so seeds neither
        // pop up nor vanish at a stroke.
        seeds.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.15f, Color.White), (0.8f, Color.White), (1, Color.White.WithAlpha(0)));
    }

    private static Model Shape(Color stalk, Color leaf) => new("Giant dandelion", make =>
    {
        make.Tube([new(0, 0, 0), new(0.12f, 1.2f, 0), new(-0.05f, 2.3f, 0), new(0, Height - 0.3f, 0)], 0.11f, stalk, 0.08f);
        foreach ((float turn, float length) in (ReadOnlySpan<(float, float)>)[(200, 1.3f), (330, 1.1f), (75, 1.2f)])
        {
            make.Within(default, new Vector3(0, turn, 0),
                () => make.Tube([new(0, 0.05f, 0), new(length * 0.5f, 0.4f, 0), new(length, 0.16f, 0)], 0.15f, leaf, 0.04f));
        }

        // The one to sit on.
        make.Ball(new Vector3(0.75f, 0.12f, 0.5f), new Vector3(1, 0.34f, -0.5f), leaf, new Vector3(0, 0, 8));
        make.Tube([new(0, 0.05f, 0), new(0.5f, 0.3f, -0.25f), new(1, 0.3f, -0.5f)], 0.09f, stalk);
        make.Spot("Seat", new Vector3(1, 0.44f, -0.5f));
        // A part of its own, so that AddTo can find it and swing it without the stalk. Places
        // inside are measured from its middle.
        make.Part("Head", new Vector3(0, Height, 0), head =>
        {
            head.Ball(0.24f, default, stalk);
            foreach ((int i, Vector3 outward) in Sunflower.OnBall(80).Index())
            {
                // Starts at 0.2, inside the core of 0.24, so no gap shows between them.
                head.Rod(outward * 0.2f, outward * HeadRadius, 0.012f, Color.White);
                head.Ball(0.1f, outward * HeadRadius, i % 4 == 0 ? Bright.Cream : Color.White);
            }
        });
    });
}
