/*
 * Builds the blasting in the reef: the controller with its ways to aim, the tap on the hero, and
 * the cracked rocks. AddTo sets it up; the controller binds itself in the container, and
 * ContextualBlast and each rock's Blastable get it by injection. A shot that lands raises onBlast,
 * which bursts the rock.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>Voltan's light, and rocks that it cracks.</summary>
internal static class BlasterKit
{
    private static readonly Color Light = Color.FromHex("B8FFF4");

    /// <summary>Where they lie, and who sleeps in them.</summary>
    private static readonly (Vector3 Place, Model Sleeper)[] Rocks =
    [
        (new Vector3(5.6f, 0, 1.3f), PegFolk.Crab), (new Vector3(-12, 0, 1.4f), PegFolk.Snail), (new Vector3(17, 0, 1.6f), PegFolk.Crab),
        (new Vector3(-19, 0, 1.5f), PegFolk.Snail),
    ];

    private static readonly Model Rock = new("Cracked rock", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.78f, 0.68f, 0.6f), new Vector3(0, 0.5f, 0), Color.FromHex("8FA6B8"), low: Color.FromHex("6B8296"));
        make.Ball(new Vector3(0.42f, 0.4f, 0.4f), new Vector3(0.62f, 0.26f, -0.1f), Color.FromHex("9DB3C3"));
        make.Ball(new Vector3(0.36f, 0.3f, 0.36f), new Vector3(-0.66f, 0.2f, -0.05f), Color.FromHex("7D95A8"));
        // The finish holds for what is made after it, so it changes only once the stone is done:
        // the balls stay dull, the cracks glow.
        make.Finish = Finish.Glowing;
        make.Tube([new(-0.3f, 0.98f, -0.36f), new(-0.1f, 0.78f, -0.53f), new(-0.2f, 0.56f, -0.6f), new(0.06f, 0.36f, -0.6f)], 0.05f,
            Bright.Sun, 0.02f);
        make.Tube([new(-0.1f, 0.78f, -0.53f), new(0.14f, 0.7f, -0.56f), new(0.3f, 0.78f, -0.47f)], 0.04f, Bright.Sun, 0.015f);
    });

    private static readonly Model Blast = LightBlast.Ball(0.16f, Light);

    public static IEnumerable<float> Places => Rocks.Select(static rock => rock.Place.X);

    public static void AddTo(Scene scene, MonoActor hero)
    {
        scene.Create("Blasting").Add<VoltanBlastingController>(it =>
        {
            (it.hero, it.projectilePrefab, it.blastSound) = (hero, MakeProjectile(), "play_voltan_blasts");
            // CanAim drops a mapping whose hand is busy. If the right one is dropped, light flies
            // from "leftHand"; if both are, there is no shot.
            it.aimMappings.AddRange([Aim(Can.AimRight, "rightHand", Can.HoldRight, Can.PointRight),
                Aim(Can.AimLeft, "leftHand", Can.HoldLeft, Can.PointLeft)]);
        });
        scene.Create("Blasts on tap").Add<ContextualBlast>(it => it.hero = hero);
        foreach ((Vector3 place, Model sleeper) in Rocks)
        {
            AddRock(scene, place, sleeper);
        }

        // One flat list of tags, as CanAim refuses a way as soon as a single tag is on an active
        // hold.
        static AimMapping Aim(BehaviourDescriptor aim, string anchor, params BehaviourDescriptor[] holds) =>
            new()
            {
                aimBehaviourDescriptor = aim,
                aimAnchor = anchor,
                cannotHaveHoldingDescriptors = [.. holds.SelectMany(static hold =>
                hold.mustHaves)]
            };
    }

    private static void AddRock(Scene scene, Vector3 place, Model sleeper)
    {
        SceneObject rock = scene.Create("Cracked rock", place);
        // Shell and sleeper hang below the rock, which stays active itself: with the shell hidden,
        // touch box and components still work.
        SceneObject shell = Rock.Make(rock.Transform);
        SceneObject inside = sleeper.Make(rock.Transform, new Vector3(0, 0.05f, 0), scale: 2.6f);
        rock.AddTouchBox(new Vector3(0, 0.55f, -0.1f), new Vector3(1.9f, 1.3f, 1));
        rock.Add<HeardWhenTouched>(static it => it.soundGroup = "sfx_knock");
        // Made before the Blastable, whose event needs it as its target.
        CrackedRock cracks = rock.Add<CrackedRock>(it => (it.shell, it.sleeper) = (shell, inside));
        rock.Add<Blastable>(it => it.onBlast.Call(cracks, static it => it.Burst()));
    }

    /// <summary>
    /// A template: Fire spawns a projectile from it for each shot and destroys that one when it
    /// lands.
    /// </summary>
    private static SceneObject MakeProjectile()
    {
        SceneObject made = new("Blast");
        Blast.Make(made.Transform);
        LightBlast.AddTail(made, Light);
        return made;
    }
}
