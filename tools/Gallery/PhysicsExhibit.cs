/*
 * Stacks twelve bricks, each with a Body that physics moves and a ComesBack that watches it. A tap
 * changes the body's velocity, and ComesBack acts only once the brick has strayed too far.
 */
namespace Gallery;

/// <summary>A tower of bricks. A tap throws them up; those that fall off come back.</summary>
internal static class PhysicsExhibit
{
    public static void Build(Stand stand)
    {
        Mesh brick = Shapes.Box(new Vector3(0.6f, 0.3f, 0.4f), 0.04f);
        for (int i = 0; i < 12; i++)
        {
            // Three bricks to a layer, four layers, with odd layers shifted by 0.1. Brick 4 is the
            // middle one of layer 1, at x = 0.1 and y = 0.45.
            var at = new Vector3((i % 3 - 1) * 0.64f + i / 3 % 2 * 0.1f, 0.15f + i / 3 * 0.3f, 0.3f);
            MeshRenderer toy = Toy.Make(stand.Top, brick, Toy.Colors[i % 5], at, $"Brick{i}");
            toy.SceneObject.Add<Body>();
            toy.SceneObject.Add<ComesBack>();
            toy.WhenTapped(tapped =>
                tapped.Get<Body>()!.AddForce(new Vector3(Rng.Range(-1f, 1f), 5, Rng.Range(-0.5f, 0.5f)), ForceMode.Velocity));
        }
    }

    private sealed class ComesBack : Component
    {
        private Vector3 home;

        protected override void OnWake() => home = Transform.Position;

        protected override void OnUpdate()
        {
            if (Transform.Position.Y > home.Y - 3 && Vector3.Distance(Transform.Position, home) < 6)
            {
                return;
            }

            Transform.Position = home + Vector3.UnitY;
            // Without this the brick would keep the speed of its fall and hit the tower with it.
            Get<Body>()!.Velocity = Vector3.Zero;
        }
    }
}
