/*
 * Hangs a moving ball on a post by a line and lets it draw a fading trail. Build makes both toys
 * and gives the post's LineRenderer to a Circling component on the ball. From then on Circling
 * moves the ball every frame and redraws the line, while taps on ball or post only flip its
 * direction.
 */
namespace Gallery;

/// <summary>A ball that circles with a trail, on a line that follows it. A tap turns it round.</summary>
internal static class LinesExhibit
{
    private static readonly Material Band = new("Band", Shaders.UnlitTransparent);

    public static void Build(Stand stand)
    {
        MeshRenderer post = Toy.Make(stand.Top, Shapes.Cylinder(0.12f, 1.2f), Toy.Green, new Vector3(0, 0.6f, 0), "Post");
        LineRenderer line = post.SceneObject.Add<LineRenderer>(added =>
        {
            added.SharedMaterial = Band;
            added.startWidth = added.endWidth = 0.05f;
            added.startColor = added.endColor = Color.FromHex("4A5568");
        });
        MeshRenderer ball = Toy.Make(stand.Top, Shapes.Ball(0.22f), Toy.Red, new Vector3(1.2f, 0.8f, 0), "Swinger");
        ball.SceneObject.Add<TrailRenderer>(trail =>
        {
            trail.SharedMaterial = Band;
            trail.startColor = Color.FromHex(Toy.Yellow);
            trail.endColor = trail.startColor.WithAlpha(0);
        });
        Circling circling = ball.SceneObject.Add<Circling>(added => added.line = line);
        ball.WhenTapped(_ => circling.TurnRound());
        post.WhenTapped(_ => circling.TurnRound());
    }

    private sealed class Circling : Component
    {
        /// <summary>
        /// Has to be set before the first update, which uses it unchecked; Build does so while
        /// adding the component.
        /// </summary>
        public LineRenderer line = null!;

        private float angle;
        private float speed = 2.5f;

        public void TurnRound()
        {
            // Only the sign changes and the angle stays, so the ball turns back from where it is
            // without a jump.
            speed = -speed;
            // Finishes a punch still running, so that quick taps don't start the next one from a
            // half-swollen scale.
            Tweens.Complete(Transform);
            Transform.PunchScale(new Vector3(0.5f), 0.4f);
        }

        protected override void OnUpdate()
        {
            angle += speed * Time.Delta;
            // At 2.5 radians a second a round takes about 2.5 seconds. The doubled angle makes the
            // ball rise and sink twice a round, between 0.6 and 1.2 high.
            Transform.LocalPosition = new Vector3(MathF.Cos(angle) * 1.3f, 0.9f + MathF.Sin(angle * 2) * 0.3f, MathF.Sin(angle) * 1.3f);
            // The post is 1.2 tall with its origin halfway up, so 0.6 above that is its top.
            line.SetPoints(line.Transform.Position + Vector3.UnitY * 0.6f, Transform.Position);
        }
    }
}
