/*
 * Builds all that the range needs to bring up targets: the patterns they are copied from, the
 * places where they come up, and the movers that carry them. AddTo puts the spawner on the game
 * object first, then the spawn controller, which is handed that spawner. Kinds of target and
 * places know nothing of each other; they meet through the movement names, so each place takes
 * just those kinds that list its name. All places are reckoned from the range's position by way of
 * Place.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Content;
using Bravonauts.Shooting;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>What comes up at the range, where, and how it moves.</summary>
internal static class RangeTargets
{
    /// <summary>Of all that a shot can hit.</summary>
    public static readonly int Layer = Layers.Named("Range");

    /// <summary>
    /// The lists for each level below have three entries as well. A shorter list would go on with
    /// its last number.
    /// </summary>
    public const int Levels = 3;

    /// <summary>
    /// The three names are compared as text with the movementIDs of the kinds. A place whose name
    /// no kind lists is passed over when targets come up.
    /// </summary>
    private const string PopsUp = "pops up";
    private const string OnRail = "on rail";
    private const string Flies = "flies";

    /// <summary>From the top of a wave down to where a target is out of sight.</summary>
    private const float Hidden = 1.6f;

    /// <summary>A target begins behind its wave.</summary>
    private const float Behind = 0.4f;

    public static void AddTo(Scene scene, SceneObject game, ShootingRangeStateController state, Vector3 range)
    {
        game.Add<ShootingRangeActivityMovementController>();
        ShootingRangeActivitySpawner spawner = game.Add<ShootingRangeActivitySpawner>(it =>
        {
            it.poolStorage = scene.Point(new Vector3(0, -60, 0));
            // Weights count only among kinds that share a movement. Of those that pop up, boards
            // have 4 parts in 7, robots 2 and pumpkins 1; on a rail it is 4 to 2; balloons have
            // the air to themselves, so their weight decides nothing.
            it.spawnableEntities =
            [
                new() { item = Target<TargetObject>(RangeLooks.Board), weight = 4, movementIDs = [PopsUp, OnRail] },
                new() { item = Target<TargetObject>(RangeLooks.Robot, health: 2), weight = 2, movementIDs = [PopsUp, OnRail] },
                new() { item = Target<TargetPumpkinObject>(RangeLooks.Pumpkin), weight = 1, movementIDs = [PopsUp] },
                new() { item = Balloon(), weight = 1, movementIDs = [Flies] },
            ];
        });
        game.Add<ShootingRangeActivitySpawnController>(it =>
        {
            (it.stateController, it.spawner) = (state, spawner);
            // From the first level to the last. A beat that finds no free place brings nothing, so
            // these are the shortest gaps, not a promise.
            it.difficultyData = [Pace(0.7f, 1.4f), Pace(0.5f, 1.1f), Pace(0.3f, 0.8f)];
            // Ten places, each with room for one target at a time, so no more than ten are in the
            // game at once.
            it.spawnableLocations =
            [
                .. new[] { -1.9f, 0.5f, 2.8f }.Select(x => PopUp(x, wave: 0)),
                Rail(from: -3.2f, to: 3.2f, wave: 1),
                .. new[] { -2.6f, 1.2f }.Select(x => PopUp(x, wave: 1)),
                Rail(from: 3.2f, to: -3.2f, wave: 2),
                .. new[] { -3, 0.2f, 3 }.Select(Flight),
            ];
        });

        // Rises the 1.6 units of Hidden at 4 units per second, so in 0.4 seconds, waits, and sinks
        // as fast. At the first level that makes 0.4 + 5 + 0.4 seconds until it has got away.
        SpawnableLocationData PopUp(float x, int wave) => Location(PopsUp, Place(x, wave, Hidden), strategy => strategy.Add<NonMovingTarget>(it =>
        {
            (it.raiseObjectPosition, it.lowerObjectPosition) = (scene.Point(Place(x, wave)), scene.Point(Place(x, wave, Hidden)));
            (it.transitionSpeed, it.despawnTimers) = (4, [5, 3.6f, 2.6f]);
        }));

        // Comes up at one end and sinks at the other, so the lower position has to lie beneath the
        // end of the path, not beneath the start.
        SpawnableLocationData Rail(float from, float to, int wave) =>
            Location(OnRail, Place(from, wave, Hidden), strategy => strategy.Add<MoveTargetAlongPath>(it =>
        {
            (it.raiseObjectPosition, it.lowerObjectPosition) = (scene.Point(Place(from, wave)), scene.Point(Place(to, wave, Hidden)));
            (it.transitionSpeed, it.speed) = (4, [1.1f, 1.7f, 2.4f]);
            // The start is left out, as the target is there already once it is up. From -3.2 to
            // 3.2 the points are -1.6, 0, 1.6 and 3.2, the first and third 0.15 higher, which
            // makes it bob. Dividing by 4f matters: whole numbers would give 0 for the first
            // three.
            it.path = [.. Enumerable.Range(1, 4)
                .Select(i => scene.Point(Place(float.Lerp(from, to, i / 4f), wave) + new Vector3(0, i % 2 * 0.15f, 0)))];
            // Belongs to the rail and not to the target. One source is enough because a rail
            // carries one target at a time.
            it.movementAudioSource =
                strategy.Add<AudioSource>(sound =>
                    (sound.clip, sound.loop, sound.Volume) = (GameSounds.ClipIn("Places/RobotTraining", "rail_loop"), true, 0.3f));
        }));

        // One leg without a stop, from behind the last wave into the air. The ends lie closer
        // together than the starts: -3 goes to -2.4.
        SpawnableLocationData Flight(float x) => Location(Flies, Place(x, 2, Hidden), strategy => strategy.Add<MoveToLocation>(it =>
            (it.goToLocation, it.speeds) = (scene.Point(range + new Vector3(x * 0.8f, 8.6f, 2.9f)), [1.1f, 1.5f, 2])));

        // Each place gets a mover object of its own, used by one target after another. What author
        // adds must include an IMoveable, since MoveStrategy looks for it there.
        SpawnableLocationData Location(string movement, Vector3 place, Action<SceneObject> author)
        {
            SceneObject strategy = scene.Create($"Target {movement}");
            author(strategy);
            return new SpawnableLocationData { spawnableLocation = scene.Point(place), moveStrategy = strategy, movementID = movement };
        }

        // A target's origin is 0.15 under the top of its wave when it is up, and 1.75 under it
        // when Hidden is added.
        Vector3 Place(float x, int wave, float below = 0) =>
            range + new Vector3(x, RangeLooks.Waves[wave].Top - 0.15f - below, RangeLooks.Waves[wave].Depth + Behind);
    }

    private static DifficultyData Pace(float shortest, float longest) => new() { minSpawnInterval = shortest, maxSpawnInterval = longest };

    private static SceneObject Target<T>(Model look, int health = 1) where T : TargetObject, new() =>
        Make<T>(look, new Vector3(0, 0.85f, 0), it => it.targetHealth = health);

    private static SceneObject Balloon() => Make<TargetBalloonObject>(RangeLooks.Balloon, default, it =>
    {
        // Single throws unless exactly one renderer has that name, so a change to the balloon's
        // look must keep it so.
        MeshRenderer paint = it.SceneObject.GetAllInChildren<MeshRenderer>().Single(static part => part.SceneObject.Name == RangeLooks.Paint);
        paint.SceneObject.Add<ZorbelBrickMaterial>();
        it.assignRandomColorFromList = it.SceneObject.Add<AssignRandomColorFromList>(colors =>
            (colors.colors, colors.renderers) = ([Bright.Cherry, Bright.Sun, Bright.Sky, Bright.Lime, Bright.Pink, Bright.Grape], [paint]));
    });

    /// <param name="middle">Of what can be touched and hit.</param>
    private static SceneObject Make<T>(Model look, Vector3 middle, Action<T> author) where T : TargetObject, new()
    {
        // Easier to hit than it looks.
        const float reach = 0.72f;
        // Serves as the pattern that the spawner copies.
        var target = new SceneObject(look.Name);
        SceneObject part = new("Part", target.Transform, middle) { Layer = Layer };
        SphereCollider collider = part.Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (reach, true));
        part.Add<TouchInputComponent>();
        part.Add<HeardWhenTouched>();
        // Takes back the offset of the part, so that the look stands on the target's origin while
        // the ball sits around its middle. It has to be there before the target component is
        // added, because Balloon searches it for its paint.
        look.Make(part.Transform, -middle);
        target.Add<T>(it =>
        {
            it.targetDataMappings = [new() { target = part.Transform, collider = collider, touchInputObj = part }];
            it.impactParticles = Particles.Stars.Get<ParticleSystem>();
            (it.hitSoundData, it.destroySoundData) = (new SoundData("sfx_vtdt_target_hit"), new SoundData("sfx_vtdt_target_down"));
            // Comes last, so it can override what is set above.
            author(it);
        });
        return target;
    }
}
