/*
 * Gives flyers their behaviours and components and sets how their speed is shown. Groups is what
 * Abilities.Author adds to a dashboard: one group for all who bear Flyer, and one each for birds,
 * Hummera and Voltan with the sights and sounds of speed. Equip works on a single character and
 * puts on the components with the settings for its kind, so a flyer needs both: the behaviours by
 * trait and the components by this call. Poses, Winds and Steam build new objects at each read,
 * but they share the sounds and the steam template kept here.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Handling;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Cast;

/// <summary>Who goes where it likes in the air: heroes on wings or on steam, and birds.</summary>
public static class Flyers
{
    /// <summary>
    /// The one template behind all steam. It must stay above Groups, which reads Steam while it is
    /// being filled: further down, the template would still be null at that moment.
    /// </summary>
    private static readonly SceneObject Puffs = MakeSteam();
    private static readonly SoundMapSo Wind = new() { Name = "Wind", soundGroup = "sfx_flight_loop" };
    private static readonly SoundMapSo Rush = new() { Name = "Rush", soundGroup = "sfx_flight_rush" };

    /// <summary>
    /// For all flyers but birds, whichever of the two components Equip gives them. One object
    /// serves them all, so a change at run time would reach each of them.
    /// </summary>
    private static readonly FlySettingsSo Settings = new()
    {
        Name = "Heroes' flight",
        flySettings = new()
        {
            moveSpeed = 0.7f,
            moveSmoothing = 0.45f,
            turnSmoothing = 0.45f,
            movementLerpMode = MoveMode.Lerp,
            leanAmount = 0.85f,
            followSpeed = 6,
            startDeceleratingDistance = 1.2f,

            // Comes to rest upright.
            idleRotateBack = 1,
        },
    };

    /// <summary>Beak first, and the back always up.</summary>
    private static readonly FlySettingsSo OfBirds = new()
    {
        Name = "Birds' flight",
        flySettings = new()
        {
            moveSpeed = 0.5f,
            turnSmoothing = 0.4f,
            movementLerpMode = MoveMode.Lerp,
            leanAmount = 1,
            followSpeed = 4.5f,
            startDeceleratingDistance = 0.9f,
            idleRotateBack = 1,
            rotationOffset = default,
        },
    };

    /// <summary>
    /// The waypoints of "Loop" lie 30 degrees apart on an upright circle of radius 1.2 whose lowest
    /// point is the start: the third is at (1.2, 1.2, 0), the sixth at the top at (0, 2.4, 0), and
    /// the twelfth back at the start, but for rounding.
    /// </summary>
    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        new()
        {
            // Brings the ways to move but no show of speed. That hangs on the narrower traits
            // below, so a new flyer without one of them would fly without wind or poses.
            actorTrait = Traits.Flyer,
            behaviours =
            [
                new FlyToBehaviourSo { Tags = Abilities.Tags("FlyTo") },
                new TargetedFlyToBehaviourSo { Tags = Abilities.Tags("FlyAfter") },
                new PathTweenToBehaviourSo { Tags = Abilities.Tags("Loop"), pathSettings = MakeLoop() },
                new InfiniteFlyingPositionBehaviourSo { Tags = Abilities.Tags("FreeFlightMoves") },
                new InfiniteFlyingRotationBehaviourSo { Tags = Abilities.Tags("FreeFlightTurns") },
                new InfiniteFlyingAnimationBehaviourSo { Tags = Abilities.Tags("FreeFlightPoses") },
                new InfiniteFlyingGoToBehaviourSo { Tags = Abilities.Tags("FreeFlightTo") },
                new InfiniteFlyingBubbleBehaviourSo { Tags = Abilities.Tags("Bubble"),
                    burstParticleSystems = [Particles.Sparkle.Get<ParticleSystem>()!] },
                new SimpleTraitBehaviourSo { Tags = Abilities.Tags("OnWings"), traits = [Traits.Flying] },
            ],
        },
        Show(Traits.Bird),
        Show(Traits.Hummera),
        Show(Traits.Voltan, Steam),
    ];

    /// <summary>What a drag switches on: a flyer doesn't dangle from the finger, it flies, and one sees and hears how fast.</summary>
    public static readonly IReadOnlyList<RequiredTraitsBehaviourDescriptor> WhileDragged =
        [new() { simpleBehaviourDescriptor = Can.Do("OnWings") }, new() { simpleBehaviourDescriptor = Can.Do("FlyingDrag") }];

    /// <summary>Head first the faster it goes, and upright with its arms out when it brakes.</summary>
    public static List<VelocityDrivenBlendTreeDependencies> Poses =>
        [new() { paramName = "flightModeBlend", blendCurve = Curve.Linear(0, 0, 1, 1), brakeRate = 200, smoothing = 5 }];

    /// <summary>Louder and higher the faster it goes.</summary>
    public static List<VelocityDrivenLoopingSoundDependencies> Winds =>
        [new() { sound = Wind, volume = Curve.Linear(0, 0.1f, 1, 1), pitch = Curve.Linear(0, 0.8f, 1, 1.3f) }];

    /// <summary>More of it the faster he goes.</summary>
    public static VelocityDrivenVfx Steam => new() { template = Puffs, parentAnchorName = "base", range = new(26, 60) };

    /// <summary>
    /// Expects the character's whole list of traits. One that holds neither Bird nor Hummera, even
    /// an empty one, leads to FlyComponent and the heroes' numbers.
    /// </summary>
    public static void Equip(SceneObject character, IReadOnlyList<Trait> traits)
    {
        bool isBird = traits.Contains(Traits.Bird);
        if (isBird || traits.Contains(Traits.Hummera))
        {
            character.Add<HummeraFlyComponent>(flight => flight.flySettings = isBird ? OfBirds : Settings);
        }
        else
        {
            character.Add<FlyComponent>(flight => flight.flySettings = Settings);
        }

        // Birds are slower, at 5 against 7, and gain speed more gently. Their tilt of 0 keeps the
        // back up even at full speed, where the others lean the whole 90 degrees, head first.
        character.Add<InfiniteFlyingComponent>(flight =>
            (flight.maxSpeed, flight.acceleration, flight.tiltAtFullSpeed) = isBird ? (5, 9, 0) : (7, 12, 90));
    }

    /// <summary>How one sees and hears the speed of somebody, whether it flies by itself or a finger pulls it.</summary>
    private static ActorTraitBehavioursGroupVo Show(Trait who, params List<VelocityDrivenVfx> effects)
    {
        // One list for both behaviours below, as with the effects, so that flying by itself and
        // being dragged sound and look alike. Adding to it later would change both.
        List<VelocityDrivenOneShotSoundDependencies> rush = [new() { sound = Rush }];
        return new()
        {
            actorTrait = who,
            behaviours =
            [
                new SimpleFlyingFXBehaviourSo
                {
                    Tags = Abilities.Tags("FlightShow"),
                    vfxToSpawn = effects,
                    velocityBlendTrees = Poses,
                    loopingSounds = Winds,
                    oneShotSounds = rush,
                },
                new FlyingDragBehaviourSo
                {
                    Tags = Abilities.Tags("FlyingDrag"),
                    maxSpeed = 12,
                    vfxToSpawn = effects,
                    velocityBlendTrees = Poses,
                    loopingSounds = Winds,
                    oneShotSounds = rush,
                },
            ],
        };
    }

    /// <summary>Once round, over its own head.</summary>
    private static PathTweenSettingsSo MakeLoop() => new()
    {
        Name = "Loop",
        settings = new()
        {
            speed = 0.08f,
            moveSmoothing = 0.9f,
            rotateSmoothing = 0.9f,
            pathEndDrift = 0.6f,
            waypoints = [.. Enumerable.Range(1, 12).Select(i => MathF.SinCos(MathF.Tau * i / 12))
                .Select(static at => new Vector3(at.Sin * 1.2f, 1.2f - at.Cos * 1.2f, 0))],
        },
    };

    private static SceneObject MakeSteam()
    {
        var steam = new SceneObject("Steam");
        steam.Add<ParticleSystem>(puffs =>
        {
            // The rate in the next line is 0, so the template gives off nothing of its own accord.
            // How much comes with speed is set by the range of 26 to 60 in Steam.
            puffs.SharedMaterial = EffectPictures.Soft;
            (puffs.loops, puffs.ratePerSecond, puffs.towards) = (true, 0, -Vector3.UnitY);
            puffs.spread = (0, 24);
            puffs.radius = (0.05f, 0.2f);
            puffs.speed = (1.6f, 3);
            puffs.drag = 2.4f;
            puffs.lifetime = (0.4f, 0.8f);
            puffs.size = (0.22f, 0.46f);
            puffs.rotation = (0, 360);
            puffs.startColors = new Gradient(Color.White, Color.FromHex("DCE9F5"));
            // Puffs swell from half their size to 1.4 times it: one of 0.4 begins at 0.2 and ends
            // at 0.56.
            puffs.sizeOverLife = Curve.Through((0, 0.5f), (1, 1.4f));
            // Stays opaque for the first half of its life and then fades to nothing, so a puff of
            // 0.8 seconds begins to fade after 0.4 and doesn't vanish with a jolt.
            puffs.colorOverLife = new Gradient((0, Color.White), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));
        });
        steam.Add<ParticleSystemSpawnableVfx>();
        return steam;
    }
}
