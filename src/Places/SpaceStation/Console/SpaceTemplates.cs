/*
 * Puts together the scene objects that fly through the asteroid game. Each method makes a root,
 * gives it parts that can be pressed and hit, and adds the behaviour, whose callback receives the
 * mappings of those parts. The behaviour's OnWake reads these mappings, so they have to be
 * complete by then. AddPart serves all but the galaxy, which is made of flat sprites, and Author
 * sets what the breakable ones share.
 */
using Bravonauts.Shooting;
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>What drifts past to be shot at.</summary>
internal static class SpaceTemplates
{
    /// <summary>Of all that a bolt can hit.</summary>
    public static readonly int Layer = Layers.Named("Space");

    /// <summary>Easier to hit than it looks.</summary>
    private const float Reach = 1.15f;

    /// <summary>Bursts at once.</summary>
    public static SceneObject Asteroid(Model look)
    {
        var rock = new SceneObject(look.Name);
        (TargetDataMapping part, Transform turning) = AddPart(rock, look, default, Reach);
        // Health and score stay at their default of 1, so the first hit leaves 1 - 0 - 1 = 0 and
        // bursts it.
        rock.Add<AsteroidObject>(it => Author(it, [part], [turning]));
        return rock;
    }

    /// <summary>Three that cling to each other.</summary>
    public static SceneObject Cluster()
    {
        var cluster = new SceneObject("Cluster");
        // The balls overlap, so that no bolt slips between them: the first two are about 1.57
        // apart, and their radii add up to 1.8.
        List<(TargetDataMapping Part, Transform Turning)> parts =
        [
            AddPart(cluster, SpaceLooks.Rocks[0], new Vector3(-0.75f, -0.35f, 0), 0.95f, scale: 0.9f),
            AddPart(cluster, SpaceLooks.Rocks[1], new Vector3(0.8f, -0.2f, 0.2f), 0.85f, scale: 0.8f),
            AddPart(cluster, SpaceLooks.Rocks[2], new Vector3(0.05f, 0.9f, 0.1f), 0.8f, scale: 0.75f),
        ];
        cluster.Add<AsteroidObject>(it =>
        {
            Author(it, [.. parts.Select(static entry => entry.Part)], [.. parts.Select(static entry => entry.Turning)]);
            // Counted for each part, so the whole cluster takes six hits and brings three points.
            it.targetHealth = 2;
        });
        return cluster;
    }

    /// <summary>Takes three hits, shows how many are left, and has something inside.</summary>
    public static SceneObject Golden()
    {
        var gold = new SceneObject("Golden asteroid");
        (TargetDataMapping part, Transform turning) = AddPart(gold, SpaceLooks.Gold, default, Reach);
        // They hang on the part and not on the turning look, so they don't tumble with the rock.
        List<SceneObject> gems = [.. SpaceLooks.Gems.Select(look => look.Make(part.target, scale: 1.15f))];
        gold.Add<GoldenAsteroidObject>(it =>
        {
            // Health is the number of gems, so that each hit puts out one step of the display.
            // Changing the list of looks changes how many hits it takes.
            Author(it, [part], [turning]);
            (it.targetHealth, it.targetScore, it.coloredObjects) = (gems.Count, 3, gems);
            (it.onHitSoundData, it.onDestroyedSoundData) =
                (new SoundData("sfx_babs_planet_spin"), new SoundData("sfx_Zbv_babs_astblast_asteroid_destroyed"));
        });
        return gold;
    }

    public static SceneObject Galaxy()
    {
        var galaxy = new SceneObject("Galaxy");
        SceneObject part = new("Part", galaxy.Transform) { Layer = Layer };
        // The ball is 4.2 across, like the inner spiral. The outer spiral and the shine reach
        // beyond what can be hit.
        SphereCollider collider = part.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (2.1f, true));
        part.Add<TouchInputComponent>();
        SpriteRenderer shine = AddSprite(part, SpaceLooks.Shine, 7, order: 0);
        // Starts invisible, because the glow fades in from whatever colour the sprite has.
        shine.color = Color.White.WithAlpha(0);
        galaxy.Add<GalaxyObject>(it =>
        {
            (it.glowSprite, it.impactParticles) = (shine, SpaceEffects.Sparkles);
            // The layers turn at different speeds: a full turn takes about 26 seconds for the
            // large one and 14 for the small one.
            it.spinningTransforms = [Spinning(size: 5.4f, speed: 14, order: 1), Spinning(size: 4.2f, speed: 26, order: 2)];
            it.targetDataMappings = [new() { target = part.Transform, collider = collider, touchInputObj = part }];
            (it.onHitSoundData, it.despawnDistance) = (new SoundData("sfx_babs_galaxy_hit"), 3.5f);
        });
        return galaxy;

        GalaxyObject.SpinMapping Spinning(float size, float speed, int order)
        {
            SpriteRenderer arms = AddSprite(part, SpaceLooks.Spiral, size, order);
            return new GalaxyObject.SpinMapping { sprite = arms, transform = arms.Transform, speed = speed };
        }
    }

    /// <summary>A striped one with a ring, or a green one with a moon.</summary>
    public static SceneObject Planet()
    {
        var planet = new SceneObject("Planet");
        planet.Add<PlanetObject>(it =>
        {
            // Both groups lie around the same centre, which works because PlanetObject activates
            // just one of them for each journey.
            it.targetDataGroups =
            [
                new() { targetDataMappings = [Spinning(SpaceLooks.Stripes, default, 1.3f), Spinning(SpaceLooks.Ring, default, 2.1f, isRing: true)] },
                new() { targetDataMappings = [Spinning(SpaceLooks.Globe, default, 1.3f),
                    Spinning(SpaceLooks.LittleMoon, new Vector3(1.9f, 0.9f, 0), 0.7f)] },
            ];
            (it.sparkles, it.despawnDistance) = (SpaceEffects.Sparkles, 3);
            (it.onFirstHitSoundData, it.onSubsequentHitSoundData) = (new SoundData("sfx_babs_planet"), new SoundData("sfx_babs_planet_spin"));
        });
        return planet;

        TargetDataMapping Spinning(Model look, Vector3 at, float reach, bool isRing = false)
        {
            (TargetDataMapping part, Transform turning) = AddPart(planet, look, at, reach, scale: 1.3f, isFlat: isRing);
            // Has to sit on the target's own object, where PlanetObject looks for it. The first
            // hit turns the ring at 240 * 1.1 = 264 degrees per second and the others at 396.
            part.target!.SceneObject.Add<PlanetSpinner>(it => (it.spinningTransform, it.maxSpeed) = (turning, isRing ? 240 : 360));
            return part;
        }
    }

    /// <summary>Something to press and to hit, with a look that turns inside it.</summary>
    /// <param name="isFlat">What stands out of it is hit first.</param>
    private static (TargetDataMapping Mapping, Transform Look) AddPart(SceneObject whole, Model look, Vector3 at, float reach, float scale = 1,
        bool isFlat = false)
    {
        SceneObject part = new("Part", whole.Transform, at) { Layer = Layer };
        // A ball with the ring's reach of 2.1 would enclose the planet's ball of 1.3 and catch its
        // hits. The plate is 4.2 wide but only 0.42 deep, so the planet stands out in front of it,
        // and the ring is hit at the sides.
        Collider collider = isFlat
            ? part.Add<BoxCollider>(plate => (plate.Size, plate.IsTrigger) = (new Vector3(2, 1.2f, 0.2f) * reach, true))
            : part.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (reach, true));
        part.Add<TouchInputComponent>();
        // The look is a child of its own, so it can turn while the collider stays still.
        Transform turning = look.Make(part.Transform, scale: scale).Transform;
        return (new TargetDataMapping { target = part.Transform, collider = collider, touchInputObj = part }, turning);
    }

    /// <summary>
    /// Each sprite gets its own object, so that one layer can turn without the others.
    /// </summary>
    private static SpriteRenderer AddSprite(SceneObject part, Sprite sprite, float size, int order) =>
        new SceneObject(sprite.Texture.Name, part.Transform)
            .Add<SpriteRenderer>(it => (it.sprite, it.size, it.sortingOrder) = (sprite, new Vector2(size), order));

    /// <summary>
    /// Leaves health and score alone, so callers set these themselves where the defaults don't fit.
    /// Speeds from 1 to 2.4 also mean tumbling at 50 to 120 degrees per second, since
    /// BreakableObject derives one from the other.
    /// </summary>
    private static void Author(BreakableObject rock, List<TargetDataMapping> parts, List<Transform> turning)
    {
        (rock.targetDataMappings, rock.spinningTransforms) = (parts, turning);
        (rock.impactParticles, rock.ringExplosion) = (SpaceEffects.Chips, RingExplosion.Template);
        (rock.entityMinSpeed, rock.entityMaxSpeed, rock.despawnDistance) = (1, 2.4f, 2);
    }
}
