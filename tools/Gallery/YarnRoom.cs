/*
 * Sets up a room in which taps drive the hero's yarn tricks. Build opens the touch room's base,
 * adds the hero, a balloon and a neighbour, and names the two actors as the starting cast. Taps on
 * the loose things and on the shelf go to YarnTricks, which borrows the hero for the length of one
 * trick. The balloon handles its own taps, and the neighbour follows its position.
 */
using Bravonauts.Behaviours;
using R3;

namespace Gallery;

/// <summary>
/// Kippo pulls in with its yarn what the child taps, and swings to the star. A balloon floats about, and somebody waits and watches it.
/// </summary>
internal static class YarnRoom
{
    public const string Name = "YarnRoom";

    /// <summary>
    /// Where the swing ends, which is also the middle of the shelf's upper face.
    /// </summary>
    private static readonly Vector3 Step = new(4.5f, 1.2f, 3);

    public static void Build(Scene scene)
    {
        (SceneObject services, _) = TouchRoom.Open(scene);
        MonoActor kippo = Add(Heroes.Kippo, new Vector3(-1, 0, 0));
        SceneObject balloon = AddBalloon(scene);
        MonoActor neighbour = Add(People.Neighbour, new Vector3(-4, 0, 1), waiting =>
        {
            // Both components are added before the character enters the scene, and watched is set
            // while Waiting is being added, because its OnStart reads both.
            waiting.Add<StandAroundBehaviour>();
            waiting.Add<Waiting>(it => it.watched = balloon.Transform);
        });
        services.Get<MonoCastingService>()!.startingCast = [kippo, neighbour];

        YarnTricks tricks = scene.Create("Yarn tricks").Add<YarnTricks>(it => it.hero = kippo);
        foreach ((Model model, Vector3 place) in new[] { (Toys.StarBall, new Vector3(2.5f, 0.35f, -0.5f)), (Food.Melon,
            new Vector3(4, 0, 0.5f)), (Toys.BeachBall, new Vector3(-6, 0.4f, 0)) })
        {
            SceneObject thing = model.AddTo(scene, place);
            // Touchable comes first, so WhenTapped finds a collider and does not measure one
            // itself. The place is captured for each thing, as the spot to which it returns after
            // a pull.
            Touchable(thing, 0.8f).WhenTapped(_ => tricks.Pull(thing.Transform, place));
        }

        // The box is 0.3 high and sits 0.15 below Step, so its upper face lies at 1.2, just where
        // the hero lands.
        SceneObject shelf = Toy.Make(scene.Create("Shelf").Transform, Shapes.Box(new Vector3(2, 0.3f, 1.4f), 0.05f), Toy.Green,
            Step - new Vector3(0, 0.15f, 0), "Step").SceneObject;
        shelf.Add<BoxCollider>(box => box.Size = new Vector3(2, 0.3f, 1.4f));
        shelf.Transform.WhenTapped(_ => tricks.SwingTo(Step));

        MonoActor Add(Figure figure, Vector3 place, Action<SceneObject>? author = null)
        {
            SceneObject character = CastFigure.Make(figure);
            character.Transform.Position = place;
            author?.Invoke(character);
            scene.Add(character);
            return character.Get<MonoActor>()!;
        }
    }

    private static Transform Touchable(SceneObject thing, float size)
    {
        thing.Add<BoxCollider>(box => box.Size = new Vector3(size));
        return thing.Transform;
    }

    private static SceneObject AddBalloon(Scene scene)
    {
        SceneObject balloon = Toys.BeachBall.AddTo(scene, new Vector3(1.5f, 2.4f, 1.5f));
        balloon.Add<MonoActor>();
        balloon.Add<AnchoringComponent>();
        balloon.Add<BobbingFloatBehaviour>(bob => (bob.bobbingSpeed, bob.maxBobbingDistance) = (0.4f, 0.5f));
        balloon.Add<FloatToBehaviour>(glide => glide.speed = 1.5f);
        Touchable(balloon, 0.8f);
        balloon.Add<Balloon>();
        return balloon;
    }

    private sealed class Waiting : Component
    {
        public Transform? watched;

        /// <summary>
        /// Reads the position anew in each frame, so the watcher follows the balloon as it moves.
        /// </summary>
        protected override void OnStart() => Get<StandAroundBehaviour>()!.Activate([Every.Frame.Select(_ => watched!.Position)]);
    }

    /// <summary>Floats somewhere else when it is tapped.</summary>
    private sealed class Balloon : Component
    {
        protected override void OnStart()
        {
            BobbingFloatBehaviour bob = Get<BobbingFloatBehaviour>()!;
            FloatToBehaviour glide = Get<FloatToBehaviour>()!;
            bob.Activate();
            // Bobbing stops before the glide so that the two do not both move the balloon, and
            // starts again when the glide reports. Switch drops a glide still under way when
            // another tap comes, so an outdated one cannot restart the bobbing.
            Transform.When(PointerEvent.Down).Select(_ =>
            {
                Stage.Get<SoundSystem>().FindGroup("sfx_boing")?.Play(Transform);
                bob.Stop();
                // Height stays between 1.8 and 3 and depth at 1.5, so only the place across the
                // room varies widely.
                return glide.Activate((new Vector3(Rng.Range(-5f, 5), Rng.Range(1.8f, 3), 1.5f), 0));
            }).Switch().Subscribe(_ => bob.Activate()).AddTo(this);
        }
    }

    /// <summary>
    /// Runs the hero's tricks one loan at a time. Pull and SwingTo only say which behaviour to
    /// start; Do borrows the hero and ties the loan to the end of the trick.
    /// </summary>
    private sealed class YarnTricks : Activity
    {
        public MonoActor? hero;

        public void Pull(Transform thing, Vector3 home) => Do(stay =>
        {
            var pull = Can.Do("ShootAndPull").Run<ITargetedEphemeralBehaviour<(Transform, Vector3), bool>>(hero!).Behaviour!;
            // Registered with the loan, so that the pull is also stopped when the loan is undone.
            stay.Undo(pull.Stop);
            // The jump home hangs on disposal, so the thing returns even when the pull is broken
            // off.
            return pull.Activate((thing, Vector3.Zero)).Do(onDispose: () => thing.JumpTo(home, 1.5f, 0.7f));
        });

        public void SwingTo(Vector3 place) => Do(_ => Can.Do("WebSwing").Run<ISwingToBehaviour>(hero!).Behaviour!.Activate(new Perch(place)));

        private void Do<T>(Func<Stay, Observable<T>> trick)
        {
            // When the hero cannot be borrowed, the result is null and the tap has no effect.
            if (Borrow(hero!) is { } stay)
            {
                // Deferred, so the behaviour is looked up and started under the loan, when
                // FreeAfter's sequence is subscribed to.
                stay.FreeAfter(Cold.Defer(() => trick(stay)).WhenEnded());
            }
        }

        private sealed record Perch(Vector3 ActorDestination) : IWebSwingTargetable
        {
            /// <summary>
            /// The yarn holds 2 to the side of the landing place and 4 above it: for the shelf at
            /// (4.5, 1.2, 3) that is (2.5, 5.2, 3).
            /// </summary>
            public Vector3 WebAttachPoint => ActorDestination + new Vector3(-2, 4, 0);

            public UseHandPolicy UseHandPolicy => UseHandPolicy.Either;

            public string Anchor => "default";

            public bool CheckCollisionAtSwingEnd => false;

            public bool IsManual => true;
        }
    }
}
