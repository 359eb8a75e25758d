/*
 * Sets up a wall and three walkers on a stand and connects them to taps. Left alone, a Stroller
 * picks random places near its home, with a pause after each walk. A click on the floor sends all
 * three to the point that was hit, and a tap on one walker makes it jump on the spot. These orders
 * and the wandering share one NavAgent, which holds the current path.
 */
using R3;

namespace Gallery;

/// <summary>Three who stroll round a wall, and come when the child taps the floor.</summary>
internal static class WalkingExhibit
{
    public static void Build(Stand stand)
    {
        MeshRenderer wall = Toy.Make(stand.Top, Shapes.Box(new Vector3(1.8f, 0.7f, 0.2f), 0.05f), Toy.Green, new Vector3(0, 0.35f, 0.2f), "Wall");
        wall.SceneObject.Add<BoxCollider>(box => box.Size = new Vector3(1.8f, 0.7f, 0.2f));
        Stroller[] strollers = new Stroller[3];
        for (int i = 0; i < strollers.Length; i++)
        {
            MeshRenderer walker = Toy.Make(stand.Top, Shapes.Capsule(0.16f, 0.6f), Toy.Colors[i], new Vector3(i - 1, 0.3f, -1), $"Walker{i}");
            Toy.Make(walker.Transform, Shapes.Ball(0.05f), Toy.Colors[i + 1], new Vector3(0, 0.2f, 0.16f), "Nose");
            walker.SceneObject.Add<NavAgent>(agent => (agent.radius, agent.heightOffset, agent.speed) = (0.2f, 0.3f, 1));
            Stroller stroller = strollers[i] = walker.SceneObject.Add<Stroller>();
            walker.WhenTapped(_ => stroller.Hop());
        }

        // The floor is found by the name of its object and must carry a BoxCollider, or the
        // subscription below fails.
        Component floor = stand.Top.SceneObject.Find("Base")!.Get<BoxCollider>()!;
        floor.When(PointerEvent.Click).Subscribe(tap => Array.ForEach(strollers, stroller => stroller.Come(tap.Hit.Point))).AddTo(floor);
    }

    private sealed class Stroller : Component
    {
        private NavAgent agent = null!;
        private Vector3 home;
        private float rest;

        public void Come(Vector3 place)
        {
            // The pause only runs down once the path is finished, so whoever was called stays
            // about 2 s at the place before he wanders off.
            rest = 2;
            agent.SetDestination(place);
        }

        public void Hop()
        {
            agent.IsStopped = true;
            // A jump still under way is finished first, so the next one starts from the landing
            // place and not from a point in the air.
            Tweens.Complete(Transform);
            Transform.JumpTo(Transform.Position, 0.8f, 0.5f).OnKill(() => agent.IsStopped = false);
        }

        protected override void OnWake()
        {
            agent = Get<NavAgent>()!;
            home = Transform.Position;
        }

        protected override void OnUpdate()
        {
            if (agent.HasPath || agent.IsPathPending)
            {
                return;
            }

            rest -= Time.Delta;
            // The pause starts at 0, so the first walk begins almost at once. When no place is
            // found, the pause stays below 0 and the search is repeated in the next frame. Places
            // are sought around home, not around the walker, so he does not drift away.
            if (rest < 0 && Stage.Get<NavigationWorld>().TryFindRandom(home, 2, out Vector3 place))
            {
                rest = Rng.Range(0.5f, 2);
                agent.SetDestination(place);
            }
        }
    }
}
