/*
 * Sets three balls side by side and lets each be dragged on its own. A ball remembers where it
 * woke, follows the finger while it is pressed, and jumps back there on release.
 */
namespace Gallery;

/// <summary>Balls that follow a finger and hop home when it lets go.</summary>
internal static class DraggingExhibit
{
    public static void Build(Stand stand)
    {
        for (int i = 0; i < 3; i++)
        {
            MeshRenderer ball = Toy.Make(stand.Top, Shapes.Ball(0.35f), Toy.Colors[i + 2], new Vector3((i - 1) * 1.1f, 0.35f, -0.4f), $"Ball{i}");
            ball.SceneObject.Add<SphereCollider>(sphere => sphere.Radius = 0.35f);
            ball.SceneObject.Add<Draggable>();
        }
    }

    private sealed class Draggable : Component, IPointerDownHandler, IDragHandler, IPointerUpHandler
    {
        private Vector3 home;

        /// <summary>
        /// A ball caught in mid-hop would otherwise be pulled on towards home while the finger
        /// moves it.
        /// </summary>
        public void OnPointerDown(PointerData data) => Transform.KillTweens();

        public void OnDrag(PointerData data)
        {
            if (data.PressCamera is { } camera)
            {
                // Taken from home and not from the present place, so the ball stays in one plane
                // that faces the camera and cannot drift nearer or farther.
                float depth = Vector3.Dot(home - camera.Transform.Position, camera.Transform.Forward);
                Transform.Position = camera.ScreenToWorld(new Vector3(data.Position, depth));
            }
        }

        public void OnPointerUp(PointerData data) => Transform.JumpTo(home, 1, 0.5f);

        protected override void OnWake() => home = Transform.Position;
    }
}
