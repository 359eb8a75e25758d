/*
 * Does random things to a tree of objects, for 1000 seeds of 30 frames, and checks that components
 * still go through their hooks in a valid order. Meddle does one random deed, and the hooks of
 * Witness call it again through Expect, so objects also change while the engine is busy changing
 * them. Test and hooks share the lists, the random source and the depth. A hook out of turn
 * throws, and the test compares the state of the witnesses after each frame.
 */
namespace Engine.Tests.Objects;

public sealed class RestlessLifeTests : StageTest
{
    private readonly List<Witness> witnesses = [];
    private readonly List<SceneObject> things = [];
    private Random random = new(0);
    private int depth;

    [Fact]
    public void Whatever_is_done_to_objects_also_from_their_hooks_each_component_lives_one_orderly_life()
    {
        for (int seed = 0; seed < 1000; seed++)
        {
            // A source of its own per seed lets a failure be repeated from the seed in its
            // message.
            random = new Random(seed);
            Stage.Scenes.Open(new SceneDefinition("Playground", 3, _ => { }));
            for (int frame = 0; frame < 30; frame++)
            {
                Meddle();
                Meddle();
                Stage.Step();
                witnesses.ForEach(witness => Assert.True(witness.IsAsItShouldBe, $"{witness}, seed {seed}, frame {frame}"));
            }

            Stage.Scenes.Open(new SceneDefinition("Next", 4, _ => { }));
            witnesses.ForEach(witness => Assert.True(witness.HasEnded, $"{witness} never ended, seed {seed}"));
            witnesses.Clear();
            things.Clear();
        }
    }

    private void Meddle()
    {
        // The test's own calls get through; calls from hooks do so once in seven and at most two
        // levels deeper, which keeps the chain of deeds finite.
        if (depth > 2 || (depth > 0 && random.Next(7) > 0))
        {
            return;
        }

        depth++;
        things.RemoveAll(thing => thing.IsGone);
        // Make adds to the list, so the next line has something to pick from.
        SceneObject thing = things.Count == 0 ? Make(null) : things[random.Next(things.Count)];
        SceneObject other = things[random.Next(things.Count)];
        // When a guard fails, no case matches and the call does nothing.
        switch (random.Next(9))
        {
            case 0 or 1 when things.Count < 50: Make(random.Next(2) == 0 ? other.Transform : null); break;
            case 2 when things.Count < 50: things.Add(thing.Spawn(other.Transform)); break;
            case 3: thing.Destroy(); break;
            case 4 when random.Next(4) == 0: thing.DestroyNow(); break;
            case 5: thing.SetActive(!thing.ActiveSelf); break;
            case 6 when thing.Get<Witness>() is { } witness: witness.Enabled ^= true; break;
            // Hanging a thing under its own descendant would close a circle.
            case 7 when !other.Transform.IsBelow(thing.Transform): thing.Transform.SetParent(other.Transform); break;
            case 8: thing.Transform.SetParent(null); break;
        }

        depth--;
    }

    private SceneObject Make(Transform? parent)
    {
        SceneObject made = Stage.Scenes.Active.Create("Thing", parent);
        things.Add(made);
        // The field is set before OnWake, which already needs it.
        made.Add<Witness>(witness => witness.playground = this);
        return made;
    }

    /// <summary>Fails in the hook that comes when it should not: the log then has an error.</summary>
    private sealed class Witness : Component
    {
        public RestlessLifeTests playground = null!;
        private readonly HashSet<string> once = [];
        private bool isSwitchedOn;

        public bool HasEnded => once.Contains("end");

        /// <summary>
        /// One that has not ended must be switched on exactly when it is enabled and its object is
        /// active with all above it.
        /// </summary>
        public bool IsAsItShouldBe => HasEnded ? IsDestroyed : isSwitchedOn == (Enabled && SceneObject.ActiveInHierarchy);

        protected internal override void OnWake()
        {
            playground.witnesses.Add(this);
            Expect(once.Add("wake"));
        }

        protected internal override void OnEnable() => Switch(true);

        protected internal override void OnStart() => Expect(isSwitchedOn && once.Add("start"));

        protected internal override void OnUpdate() => Expect(isSwitchedOn && once.Contains("start"));

        protected internal override void OnDisable() => Switch(false);

        protected internal override void OnDestroy() => Expect(!isSwitchedOn && once.Add("end"));

        private void Switch(bool on)
        {
            // Compared before the assignment, and assigned before Expect, because Expect may
            // meddle and bring this same witness its next hook.
            bool isNews = isSwitchedOn != on;
            isSwitchedOn = on;
            Expect(isNews && !HasEnded);
        }

        private void Expect(bool isInOrder)
        {
            if (!isInOrder)
            {
                throw new InvalidOperationException("This is not its time.");
            }

            playground.Meddle();
        }
    }
}
