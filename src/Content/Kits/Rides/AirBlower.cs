/*
 * Builds a fan in the ground with a stream of air above it, and wires up what lifts people and
 * what calls them over. AddTo places the model from Shape first, because the blades, the stream
 * and the touch box all belong to it, and joins them in the AirBlowerActivity it returns. AirSpeed
 * goes both to that activity and to the particles of AddAir, so the visible air keeps pace with
 * the lift. All blowers share one Gust, handed over as the effect of a touch.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>A big fan in the ground. Whoever comes over it is lifted up, and sinks down again where the air leans to. A tap calls somebody.</summary>
public static class AirBlower
{
    private const float AirSpeed = 4;
    private const float Radius = 0.95f;
    private const float FrontOfStage = -3;

    private static readonly SceneObject Gust = MakeGust();

    /// <param name="lean">Degrees, to the right. Upright it keeps friends up there until the child picks them out.</param>
    /// <param name="height">How far it lifts them.</param>
    public static AirBlowerActivity AddTo(Scene scene, Standing place, RideColors colors, float lean = 0, float height = 3)
    {
        SceneObject blower = Shape(colors.Frame, colors.Trim).AddTo(scene, place);
        // The name has to match the part that Shape makes.
        blower.Find("Blades")!.Add<SimpleRotater>(it => (it.onStart, it.speed, it.localAxis) = (true, 500, Vector3.UnitY));
        SceneObject stream = new("Stream", blower.Transform, new Vector3(0, 0.1f, 0)) { Layer = Layers.IgnoreRays };
        // The stream is an object of its own, so the lean tilts the trigger box, the particles and
        // the base of the lift together, while blades and touch box stay upright. A positive turn
        // about z goes to the left, hence the minus.
        stream.Transform.LocalEulerAngles = new Vector3(0, 0, -lean);

        // As far as to where a finger lets go of somebody who seems to be over it.
        float depth = place.At.Z + Radius - FrontOfStage;
        // Reaches from Radius behind the fan forward to FrontOfStage. For an unturned place at z
        // 1, depth is 4.95 and the middle lies at 0.95 - 2.475 = -1.525, so the box spans -4 to
        // 0.95 from the fan, or -3 to 1.95 on the stage. Depth stays positive as long as the place
        // lies behind z -3.95.
        BoxCollider room = stream.Add<BoxCollider>(it =>
            (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, 1, Radius - depth / 2), new Vector3(2 * Radius, 2.8f, depth), true));
        AddAir(stream, height);
        AddCalls(blower);
        return blower.Add<AirBlowerActivity>(it =>
        {
            (it.area, it.airStreamBase) = (stream.Add<MonoArea>(area => area.areaCollider = room), stream.Transform);
            it.actorSourceObject = scene.SourceOf(Traits.Idle);
            it.initialActorFilterObject = scene.Carrier<TraitBasedActorFilter>();
            it.airStreamDistance = height;
            it.speed = AirSpeed;
            it.layerMask = 1 << Layers.Default;
            it.traitsToAdd = [Traits.Windblown];
        });
    }

    private static void AddCalls(SceneObject blower)
    {
        blower.AddTouchBox(new Vector3(0, 0.3f, 0), new Vector3(2.4f, 0.7f, 2));
        blower.AnswerTouch("sfx_whoosh", Gust);
        blower.Add<WalkHeroesOnFloortTapActivity>(calls =>
        {
            (calls.touchInput, calls.floorCollider) = (blower, blower.GetInChildren<BoxCollider>());
            calls.walkOnTapStrategy =
                blower.Add<FilterTraitVisibleActorsWalkOnTapStrategy>(who => who.mustHaveTraits = [Traits.Humanoid, Traits.Idle]);
        });
    }

    /// <summary>
    /// Lifetime is way divided by speed, so the air ends about where the lift does. At height 3 a
    /// particle lives 0.525 to 0.75 seconds, and at the lowest speed of 4 it rises 2.1 to 3 units.
    /// </summary>
    private static void AddAir(SceneObject stream, float height) => stream.AddParticles("Air", default, it =>
    {
        it.SharedMaterial = EffectPictures.Soft;
        (it.playsOnEnable, it.ratePerSecond, it.towards) = (true, 16, Vector3.UnitY);
        (it.area, it.spread, it.speed) = (new Vector3(1.4f, 0, 1.2f), (0, 4), (AirSpeed, AirSpeed * 1.4f));
        (it.lifetime, it.size, it.streak) = ((height / AirSpeed * 0.7f, height / AirSpeed), (0.07f, 0.13f), 0.12f);
        it.colorOverLife = new Gradient((0, Color.White.WithAlpha(0)), (0.2f, Color.White.WithAlpha(0.8f)), (1, Color.White.WithAlpha(0)));
    });

    private static SceneObject MakeGust()
    {
        var gust = new SceneObject("Gust");
        gust.Add<ParticleSystem>(it =>
        {
            it.SharedMaterial = EffectPictures.Soft;
            it.destroysItself = true;
            it.duration = 0.1f;
            it.towards = Vector3.UnitY;
            it.bursts = [new ParticleBurst((16, 22))];
            it.area = new Vector3(1.3f, 0, 1.2f);
            it.spread = (0, 14);
            it.speed = (4, 8);
            it.drag = 1.5f;
            (it.lifetime, it.size, it.streak) = ((0.4f, 0.8f), (0.12f, 0.24f), 0.07f);
            it.colorOverLife = new Gradient((0, Color.White), (1, Color.White.WithAlpha(0)));
        });
        return gust;
    }

    private static Model Shape(Color color, Color blades) => new("Air blower", make =>
    {
        make.Turned([new(0.85f, 0), new(1.15f, 0), new(1.02f, 0.2f), new(0.88f, 0.2f)], default, color, round: 0.05f);
        make.Can(0.9f, 0.03f, default, Bright.Ink, round: 0.01f);
        make.Part("Blades", new Vector3(0, 0.08f, 0), fan =>
        {
            fan.Can(0.16f, 0.08f, default, Bright.White);
            for (int i = 0; i < 4; i++)
            {
                fan.Within(default, new Vector3(0, i * 90, 0),
                    () => fan.Block(new Vector3(0.66f, 0.03f, 0.34f), new Vector3(0.46f, 0.02f, 0), blades,
                        new Vector3(24, 0, 0), round: 0.015f));
            }
        });
        for (int i = -2; i <= 2; i++)
        {
            // Half the chord of a circle at this bar, as 0.13 is about 0.36 squared. The middle
            // bar gets 0.93, the outermost 0.60. A third bar on either side would make the root
            // negative and its ends not a number.
            float half = MathF.Sqrt(0.9f - i * i * 0.13f) - 0.02f;
            make.Rod(new Vector3(i * 0.36f, 0.19f, -half), new Vector3(i * 0.36f, 0.19f, half), 0.025f, color);
        }
    });
}
