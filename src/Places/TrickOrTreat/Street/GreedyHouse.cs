/*
 * Builds the house from shared models and wires up its behaviour. AddTo places the house and its
 * door, finds the moving parts by name, and hands them with the throat and the two jaw points to
 * the activity that steals candy. Whatever has to turn with the face hangs on the head, the rest
 * on the house. BuildHead and Inhale only describe looks, and SpinsWhenHit passes touches of the
 * head on to that same activity.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// A house with a face, its roof pulled down like a hat. The head turns about its own middle; the jaw is a drawer that opens downwards.
/// </summary>
internal static class GreedyHouse
{
    /// <summary>
    /// Height of the point about which the head turns. Everything on the head is measured from it:
    /// the shut jaw at -0.72 is 3.08 above the ground.
    /// </summary>
    private const float HeadHeight = 3.8f;
    /// <summary>
    /// The plane of the face as seen from the head's middle. Smaller Z is nearer to the street.
    /// </summary>
    private const float Front = -1.35f;

    private static readonly Color Wall = Color.FromHex("D9709C");
    private static readonly Color Plaster = Color.FromHex("F2A0BE");
    private static readonly Color Roof = Color.FromHex("5B3D8C");

    /// <summary>
    /// The jaw is built here and the activity gets the same point, so it starts out shut. Both
    /// points are relative to the head.
    /// </summary>
    private static readonly Vector3 JawShut = new(0, -0.72f, Front - 0.12f);
    private static readonly Vector3 JawOpen = JawShut - new Vector3(0, 0.95f, 0);

    private static readonly Model Look = new("Greedy house", make =>
    {
        HouseParts.Walls(make, 4.4f, 2.15f, 2.6f, Color.FromHex("6FA79C"), TreatLook.Candlelight);
        HouseParts.Window(make, new Vector3(-1.5f, 1.15f, -1.3f), 0.7f, 0.9f, TreatLook.Pumpkin);
        HouseParts.Window(make, new Vector3(1.5f, 1.15f, -1.3f), 0.7f, 0.9f, TreatLook.Pumpkin);
        make.Block(new Vector3(4.9f, 0.2f, 3), new Vector3(0, 2.13f, 0), Roof, round: 0.08f);
        make.Can(0.75f, 0.4f, new Vector3(0, 2.25f, 0), Plaster);
        // A part of its own, so that it can turn without the walls. AddTo finds it by this name.
        make.Part("Head", new Vector3(0, HeadHeight, 0), BuildHead);
    });

    private static readonly Model FrontDoor = new("Greedy house's door", make =>
    {
        HouseParts.Door(make, default, 1.15f, 1.8f, TreatLook.Candlelight, TreatLook.Pumpkin);
    });

    /// <summary>
    /// One for all houses: the activity gets it as a prefab.
    /// </summary>
    private static readonly TrailRenderer Trail = new SceneObject("Candy trail").Add<TrailRenderer>(trail =>
    {
        (trail.lifetime, trail.startWidth, trail.endWidth) = (0.5f, 0.28f, 0.02f);
        (trail.startColor, trail.endColor) = (TreatLook.Candy.WithAlpha(0.9f), Bright.Sun.WithAlpha(0));
    });

    /// <param name="isUnseen">The house keeps still meanwhile.</param>
    /// <returns>The house's door, which leads inside.</returns>
    public static SceneObject AddTo(Scene scene, Vector3 place, SceneEvent raid, SceneEvent isUnseen, Transform candy)
    {
        SceneObject house = Look.AddTo(scene, place);
        SceneObject head = house.Find("Head")!;
        // Not a child of the house, so the place is added here as well. The walls are 2.6 deep,
        // which puts their front at -1.3.
        SceneObject door = FrontDoor.AddTo(scene, place + new Vector3(0, 0, -1.3f));
        DoorSwingPrompt wing = door.Add<DoorSwingPrompt>(it =>
        {
            it.doorMappings = [new DoorRotationMapping { door = door.Find("Door")!.Transform, openTargetRotation = new Vector3(0, 70,
                0), punchTargetRotation = new Vector3(0, 12, 0) }];
            it.stayOpenDuration = 3;
        });
        // Hangs on the head, so the candy's goal and the draught turn with it. It lies at the dark
        // opening, behind the jaw.
        SceneObject throat = new("Throat", head.Transform, new Vector3(0, -0.7f, Front + 0.1f));
        HouseStealCandyActivity greed = house.Add<HouseStealCandyActivity>(it =>
        {
            (it.initialDelay, it.cooldown) = (10, 20);
            it.actorFilterObject = scene.FilterFor(Traits.Candy);
            (it.stealingCandyActiveSceneEvent, it.waitsFor, it.mustBeOnScreenTargets) = (raid, isUnseen, [throat.Transform, candy]);
            (it.stealTargetPoint, it.trailPrefab, it.promptableDoorObject) = (throat.Transform, Trail.Transform, door);
            (it.head, it.mouth) = (head.Transform, head.Find("Jaw")!.Transform);
            // Children of the head like the jaw itself, so they stay right for it however the head
            // is turned.
            it.mouthClosedPoint = new SceneObject("Shut", head.Transform, JawShut).Transform;
            it.mouthOpenPoint = new SceneObject("Open", head.Transform, JawOpen).Transform;
            it.inhaleParticleSystem = throat.AddParticles("Draught", new Vector3(0, 0, -0.5f), Inhale);
            // On the house and not on the head, so it stays above the street when the head spins.
            it.confettiParticles = house.AddParticles("Confetti", new Vector3(0, 6, -1.6f), burst =>
            {
                Particles.MakeConfetti(burst);
                // After MakeConfetti, so that this setting has the last word: one burst and no
                // steady rain.
                burst.loops = false;
            });
        });
        house.AnswerTouch("sfx_tot_house_hiccup");
        // Gives the head touches of its own, apart from those that the house answers with a
        // hiccup.
        head.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(4, 4, 2.6f));
        head.Add<AnswersTouch>(it =>
            (it.soundGroup, it.effect, it.effectPlace) = ("sfx_tot_house_ouch", Particles.Stars, new Vector3(0, 1.4f, Front - 0.4f)));
        head.Add<SpinsWhenHit>(it => it.house = greed);
        // Keeps quiet during a raid and while the house is unseen. It is the door that gets
        // prompted, so the door has to be in view.
        house.Add<CacklorHouseTimeout>(it =>
            (it.cannotTriggerDuringSceneEvents, it.promptableObject, it.mustBeOnScreenPoint) = ([raid, isUnseen], door, wing.Transform));
        LickingCarpet.AddTo(scene, place + new Vector3(0, 0.06f, -1.5f));
        return door;
    }

    /// <summary>
    /// Finish holds for all that is added after it, so the order of these lines matters.
    /// </summary>
    private static void BuildHead(ModelBuilder head)
    {
        head.Finish = Finish.Dull;
        head.Block(new Vector3(3.7f, 2.9f, 2.5f), new Vector3(0, -1.5f, 0), Wall, round: 0.5f);
        head.Finish = Finish.Shiny;

        // Cheeks, and a nose like a doorknob.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            head.Ball(new Vector3(0.34f, 0.26f, 0.14f), new Vector3(side * 1.42f, -0.35f, Front + 0.16f), Plaster);
            HouseParts.Window(head, new Vector3(side * 0.8f, 0.52f, Front + 0.12f), 1.02f, 1.15f, TreatLook.Candlelight);
            // Set again because the window was built with the same builder.
            head.Finish = Finish.Shiny;
            // Nearer to the nose than the middle of the window, 0.68 against 0.8, which gives a
            // slight squint.
            head.Ball(new Vector3(0.2f, 0.25f, 0.1f), new Vector3(side * 0.68f, 0.42f, Front - 0.05f), Bright.Ink);
            // Shifted to the same side in both eyes, not mirrored, as one light would show in
            // them.
            head.Ball(0.06f, new Vector3(side * 0.68f - 0.06f, 0.53f, Front - 0.14f), Bright.White);
        }

        head.Ball(new Vector3(0.2f, 0.2f, 0.22f), new Vector3(0, 0.02f, Front), TreatLook.Pumpkin);

        // Behind the jaw it is dark.
        head.Finish = Finish.Dull;
        // Lies 0.1 behind the upper teeth and 0.22 behind the jaw, so it shows only where they
        // leave it free.
        head.Cutout(Outlines.Ellipse(1.2f, 0.58f), 0.12f, new Vector3(0, -0.74f, Front + 0.1f), Color.FromHex("4A1638"), round: 0.04f);
        head.Finish = Finish.Shiny;
        // Five teeth from -0.76 to 0.76. The outer ones sit up to 0.06 lower, which makes a slight
        // arch.
        for (int i = 0; i < 5; i++)
        {
            head.Block(new Vector3(0.34f, 0.24f, 0.14f),
                new Vector3((i - 2) * 0.38f, -0.44f + Math.Abs(i - 2) * -0.03f, Front), Bright.White, round: 0.05f);
        }

        // AddTo looks for this name too. Places inside are relative to the shut jaw.
        head.Part("Jaw", JawShut, jaw =>
        {
            jaw.Block(new Vector3(2.7f, 0.72f, 0.3f), new Vector3(0, -0.55f, 0), Plaster, round: 0.14f);
            for (int i = 0; i < 4; i++)
            {
                // Subtracting 1.5 centres four teeth, at -0.66, -0.22, 0.22 and 0.66.
                jaw.Block(new Vector3(0.36f, 0.22f, 0.16f), new Vector3((i - 1.5f) * 0.44f, 0.1f, 0), Bright.White, round: 0.05f);
            }
        });

        // The roof, far over the eyes.
        head.Within(new Vector3(0, 0.92f, 0), new Vector3(-5, 0, 5), () =>
        {
            head.Finish = Finish.Dull;
            // Pairs of radius and height, turned about the upright axis. The brim reaches 2.6,
            // well beyond the face at 1.35.
            head.Turned([new(0, 0), new(2.55f, -0.12f), new(2.6f, 0.06f), new(1.95f, 0.3f), new(1.5f, 0.85f), new(0.8f, 1.4f),
                new(0, 1.5f)], default, Roof, round: 0.08f, sides: 28);
            // The hatband lies just outside the roof: 2.04 against about 1.95 near its lower edge.
            head.Turned([new(1.9f, 0.24f), new(2.04f, 0.26f), new(1.82f, 0.58f), new(1.7f, 0.58f)], default,
                TreatLook.Pumpkin, round: 0.04f, sides: 28);
            // Starts below the roof's top at 1.5, so that no seam shows.
            head.Tube([new(0, 1.1f, 0), new(0.1f, 1.55f, 0), new(0.6f, 1.85f, 0), new(1.15f, 1.62f, 0)], 0.62f, Roof, endRadius: 0.14f);
            head.Finish = Finish.Shiny;
            head.Ball(0.22f, new Vector3(1.27f, 1.45f, 0), Bright.Sun);
        });
    }

    /// <summary>Streaks that rush into the mouth.</summary>
    private static void Inhale(ParticleSystem air)
    {
        air.SharedMaterial = EffectPictures.Soft;
        air.ratePerSecond = 26;
        air.towards = -Vector3.UnitZ;
        air.spread = (0, 80);
        air.radius = (2.5f, 4);
        // Below zero, so the streaks fly back towards the mouth. They cover 1.8 to 4.05 in their
        // lifetime, much like the 2.5 to 4 from which they start.
        air.speed = (-4.5f, -3);
        air.lifetime = (0.6f, 0.9f);
        air.size = (0.08f, 0.2f);
        air.startColors = new Gradient(Bright.White, TreatLook.Candy);
    }
}

/// <summary>A slap on the cheek, and the head goes all round.</summary>
public sealed class SpinsWhenHit : Component
{
    [Required] public HouseStealCandyActivity? house;

    /// <summary>
    /// Spins at the press, not at the lift. It needs the touch input on its own object, so it
    /// belongs on the head.
    /// </summary>
    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => house!.SpinHead()).AddTo(this);
}
