/*
 * Shows five balls that run to and fro along x, each with its own ease, so the eases can be
 * compared side by side. A tap adds a punch in scale and a throw in height, while the run along x
 * goes on.
 */
namespace Gallery;

/// <summary>The same way with different eases. A tap throws the ball out of its row for a moment.</summary>
internal static class TweensExhibit
{
    public static void Build(Stand stand)
    {
        Ease[] eases = [Ease.Linear, Ease.InOutSine, Ease.OutBack, Ease.OutBounce, Ease.OutElastic];
        for (int i = 0; i < eases.Length; i++)
        {
            var start = new Vector3(-1.4f, 0.25f, i * 0.62f - 1.25f);
            MeshRenderer ball = Toy.Make(stand.Top, Shapes.Ball(0.24f), Toy.Colors[i], start, eases[i].ToString());
            ball.Transform.MoveLocalXTo(1.4f, 1.5f).Ease(eases[i]).LoopForever(TweenLoop.Yoyo);
            // One flag for each ball. A tap during the 0.7 s throw is ignored, because a second
            // throw would start in mid-air and bring the ball back to that height instead of 0.25.
            bool isThrown = false;
            ball.WhenTapped(tapped =>
            {
                if (!isThrown)
                {
                    isThrown = true;
                    tapped.Transform.PunchScale(new Vector3(0.6f), 0.6f);
                    tapped.Transform.MoveLocalYTo(1.4f, 0.35f).Repeat(2, TweenLoop.Yoyo).OnComplete(() => isThrown = false);
                }
            });
        }
    }
}
