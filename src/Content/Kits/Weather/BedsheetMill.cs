/*
 * Builds a windmill from a tower, a hub with a peg, and sails that are an actor of their own, so
 * that they can leave the hub and be pegged to it again. AddTo puts the tower into the scene and
 * hands the Windmill component the parts it works with; Tower and Sails only make shapes and
 * colliders. MendsMill is not added by AddTo: whoever wants the child to repair the mill adds it
 * and sets its mill. It then passes finger gestures on to the Windmill, which keeps the health and
 * decides whether the sails may return.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A windmill with patched bedsheets for sails. A finger spins it. When something hits it the sails drop to the ground, until somebody
/// puts them back and mends the rest. <see cref="MendsMill"/> lets the child do it.
/// </summary>
public static class BedsheetMill
{
    /// <summary>
    /// From the hub to the tip. The rods, the cloth and the middle collider are all measured by it.
    /// </summary>
    private const float SailLength = 1.95f;
    /// <summary>
    /// In the tower's space, with the front towards -Z. The hub, the smoke and the end of the axle
    /// share it, so they move together when it changes.
    /// </summary>
    private static readonly Vector3 HubPlace = new(0, 3.7f, -1.05f);

    /// <param name="wind">What turns it.</param>
    public static Windmill AddTo(Scene scene, Standing place, RideColors colors, Wind wind)
    {
        SceneObject tower = Tower(colors).AddTo(scene, place);
        SceneObject hub = new("Hub", tower.Transform, HubPlace);
        hub.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        MonoSnapPeg peg = hub.Add<MonoSnapPeg>(it => (it.peggedTrait, it.allowsProps) = (Traits.Pegged, false));
        Windmill mill = tower.Add<Windmill>(it =>
        {
            (it.windObject, it.windmillTransform, it.rotorSnapPeg) = (wind.SceneObject, hub.Transform, peg);
            // Each mill gets sails of its own, made in its colours.
            it.rotorActorPrefab = Sails(colors);
            // On the ground, 2.6 to the side and 1.7 before the tower's middle, so the fallen
            // sails don't end up inside it.
            it.breakUnpegPoint = new SceneObject("Where the sails fall", tower.Transform, new Vector3(2.6f, 0, -1.7f)).Transform;

            // Not on the tower, which is always in the way.
            it.breakObstacle = new SceneObject("Kept free while it is broken", tower.Transform).Add<NavObstacle>(obstacle => obstacle.radius = 1.4f);
            it.smokeEffect = tower.AddParticles("Smoke", HubPlace, smoke =>
            {
                smoke.SharedMaterial = EffectPictures.Soft;
                smoke.towards = Vector3.UnitY;
                smoke.spread = (0, 25);
                smoke.radius = (0, 0.25f);
                smoke.ratePerSecond = 12;
                smoke.speed = (0.8f, 1.6f);
                smoke.size = (0.4f, 0.8f);
                smoke.gravity = -0.1f;
                smoke.startColors = new Gradient(Color.FromHex("6E6A78").WithAlpha(0.8f), Color.FromHex("A8A4B0").WithAlpha(0.7f));
            });
            it.mechanicalLoop = hub.Add<AudioSource>(source =>
                (source.clip, source.loop, source.placed) = (GameSounds.ClipOf("Weather", "windmill_loop"), true, true));
        });
        // Reaches from the ground up to 3.8, and forward only to z = -0.6. The hub is at -1.05, so
        // the sails with their own colliders stay in front of it for a finger.
        tower.AddTouchBox(new Vector3(0, 1.9f, 0.2f), new Vector3(1.8f, 3.8f, 1.6f));
        tower.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_knock", new Vector3(0.03f, -0.04f, 0.03f)));
        return mill;
    }

    private static Model Tower(RideColors colors) => new("Windmill", make =>
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(1.15f, 0), new(1.12f, 0.25f), new(0.78f, 3.3f), new(0, 3.3f)], default, colors.Frame, round: 0.06f);
        for (int i = 0; i < 3; i++)
        {
            // The rings follow the taper of the wall, which loses about 0.11 of its radius per
            // unit of height. At 0.75 the wall measures 1.06 and the ring 1.11; at 2.75 it is 0.84
            // and 0.89. Whoever changes the tower's outline has to change these numbers too.
            float up = 0.75f + i * 1;
            make.Can(1.19f - up * 0.11f, 0.12f, new Vector3(0, up, 0), colors.Trim, round: 0.04f);
        }

        make.Turned([new(0, 0), new(0.98f, 0), new(0.9f, 0.3f), new(0.5f, 0.75f), new(0, 0.95f)],
            new Vector3(0, 3.25f, 0), colors.Car(0), round: 0.12f);
        make.Finish = Finish.Shiny;
        make.Ball(0.12f, new Vector3(0, 4.24f, 0), colors.Trim);
        make.Rod(new Vector3(0, HubPlace.Y, -0.3f), HubPlace, 0.12f, Bright.Toffee);
        // Door and window tip back by 5 and 6 degrees because the wall leans inwards by about 6.
        make.Cutout(Outlines.Arched(0.78f, 1.25f), 0.12f, new Vector3(0, 0.66f, -1.09f), Bright.Toffee, new Vector3(5, 0, 0));
        make.Cutout(Outlines.Arched(0.6f, 1.08f), 0.08f, new Vector3(0, 0.6f, -1.15f), colors.Car(0), new Vector3(5, 0, 0));
        make.Ball(0.05f, new Vector3(0.18f, 0.55f, -1.22f), Bright.Sun);
        make.Cutout(Outlines.Circle(0.3f), 0.1f, new Vector3(0, 2.1f, -0.92f), Bright.Toffee, new Vector3(6, 0, 0));
        make.Cutout(Outlines.Circle(0.22f), 0.06f, new Vector3(0, 2.1f, -0.98f), Calm.LampLight, new Vector3(6, 0, 0));
        make.Obstacle(new Vector3(2, 3.2f, 2), default);
    });

    private static MonoActor Sails(RideColors colors)
    {
        SceneObject sails = Thing.Make(new Model("Sails", make => AddSails(make, colors)), Traits.Rotor);

        // It spins about its middle, and hangs from there too.
        sails.Get<SoftBody>()!.Enabled = false;
        AnchoringComponent anchors = sails.Get<AnchoringComponent>()!;
        // Dragging takes the transform of "hold", so the sails hang from the same point in a hand
        // as on the hub.
        anchors.positions["drag"].pegTransform = anchors.positions["hold"].pegTransform;

        // The shape of a cross, so that a finger reaches what stands behind it.
        const float width = 1.2f;
        BoxCollider upright = sails.Get<BoxCollider>()!;
        // Read before upright is narrowed below. The level bar needs the full width, and would
        // shrink to 1.2 if it took the size afterwards.
        Vector3 size = upright.Size;
        sails.Add<BoxCollider>(level => (level.Center, level.Size) = (upright.Center, size with { Y = width }));
        // Fills the inner corners of the cross: this square reaches 0.975 from the middle, the
        // bars only 0.6 to either side.
        sails.Add<BoxCollider>(middle => (middle.Center, middle.Size) = (upright.Center, new Vector3(SailLength, SailLength, size.Z)));
        upright.Size = size with { X = width };
        return sails.Get<MonoActor>()!;
    }

    private static void AddSails(ModelBuilder make, RideColors colors)
    {
        make.IsOffGround = true;
        make.Can(0.3f, 0.22f, new Vector3(0, 0, 0.1f), colors.Trim, new Vector3(-90, 0, 0), round: 0.08f);
        make.Cutout(Outlines.Star(0.2f), 0.06f, new Vector3(0, 0, -0.14f), Bright.Sun, round: 0.02f);
        for (int i = 0; i < 4; i++)
        {
            // A lambda captures the loop variable itself, not its value at that moment. The copy
            // gives each sail its own number, whenever the lambda runs.
            int sail = i;
            make.Within(default, new Vector3(0, 0, i * 90), () =>
            {
                make.Finish = Finish.Shiny;
                make.Rod(default, new Vector3(0, SailLength, 0), 0.055f, Bright.Toffee);
                make.Rod(new Vector3(0, 0.55f, 0), new Vector3(0.62f, 0.55f, 0), 0.035f, Bright.Toffee);
                make.Rod(new Vector3(0, SailLength - 0.06f, 0), new Vector3(0.66f, SailLength - 0.06f, 0), 0.035f, Bright.Toffee);
                make.Finish = Finish.Dull;
                make.Sheet(at => Cloth(at.X, at.Y), 6, 8, colors.Car(sail + 1), thickness: 0.03f);

                // Patches, and stitches round them.
                Vector3 patch = Cloth(0.35f + sail % 2 * 0.25f, 0.3f + sail * 0.13f) + new Vector3(0, 0, -0.03f);
                // Place, tilt and colour come from the sail's number, so no two sails are patched
                // alike: on sail 0 the patch is at 0.35 across and 0.3 along, tilted by 12
                // degrees, on sail 3 at 0.6 and 0.69, tilted by -15. Its colour is one further on
                // than that of the cloth.
                make.Block(new Vector3(0.24f, 0.26f, 0.03f), patch - new Vector3(0, 0.13f, 0), colors.Car(sail + 2),
                    new Vector3(0, 0, 12 - sail * 9), round: 0.01f);
                make.Block(new Vector3(0.15f, 0.15f, 0.03f), Cloth(0.75f, 0.85f - sail * 0.1f) + new Vector3(0, -0.07f, -0.03f),
                    colors.Trim, new Vector3(0, 0, sail * 14), round: 0.01f);
            });
        }

        // Takes 0 to 1 both ways and gives a point on the cloth, for the sheet and the patches
        // alike, so that patches follow the bulge. Along runs from 0.55 to 1.88, between the two
        // cross rods. The sines are 0 at the edges and 1 in the middle, where z goes from -0.04 to
        // -0.2, towards the front.
        static Vector3 Cloth(float across, float along) =>
            new(0.03f + across * 0.6f, 0.55f + along * (SailLength - 0.62f),
                -0.04f - 0.16f * MathF.Sin(across * MathF.PI) * MathF.Sin(along * MathF.PI));
    }
}

/// <summary>Lets the child put the sails back, and mend the mill with three taps on its tower.</summary>
public sealed class MendsMill : Component
{
    /// <summary>
    /// Has to be set before OnStart, which reads its peg and its rotor once and keeps to that same
    /// rotor from then on.
    /// </summary>
    [Required] public Windmill? mill;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    protected override void OnStart()
    {
        MonoSnapPeg hub = mill!.rotorSnapPeg!;
        MonoActor sails = mill.RotorActor;
        // Bringing the sails near the hub isn't enough: Offer has to agree before they are pegged,
        // so the mill has the last word.
        sails.PegsMeant([hub], Snapping.InPassing, Traits.Dragged, mainCamera, zPlane, "hold")
            .Where(_ => mill.Offer(sails))
            .Subscribe(_ => hub.PegActor(sails, "hold", true)).AddTo(this);
        // Each tap repairs one step, and only while health is missing. A whole mill gives neither
        // stars nor repairs. The touches are those of this component's own object.
        Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => mill.Health.Value < Windmill.FullHealth).Subscribe(_ =>
        {
            Particles.Stars.Spawn(mill.Position, Quaternion.Identity);
            mill.Repair();
        }).AddTo(this);
    }
}
