/*
 * Places rows of weed bunches that all share one model, each with a component that changes its
 * height. Caves calls Grow and DrawBack on the curtains in its list, and both tween only the Y
 * scale. A bunch that has drawn back is inactive until Grow wakes it. The isGrown flag is read
 * just once, in OnStart; Grow and DrawBack leave it as it is.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>Weeds that grow across a way, and draw back when it is free. Whoever pokes them hears them rustle.</summary>
internal sealed class WeedCurtain : Component
{
    private const float SecondsToGrow = 0.9f;

    private static readonly Model Weeds = new("Curtain of weeds", static make =>
    {
        var dice = new RandomSource(9);
        make.Finish = Finish.Dull;
        for (int i = -1; i <= 1; i++)
        {
            float height = dice.Range(3.4f, 5);
            Color color = Color.Lerp(Color.FromHex("2F8E7A"), Color.FromHex("8FD672"), dice.Value);
            make.Tube([new(i * 0.6f, -0.1f, 0), new(i * 0.6f + 0.25f, height * 0.33f, 0), new(i * 0.6f - 0.25f, height * 0.66f, 0),
                new(i * 0.6f + 0.1f, height, 0)], 0.24f, color, 0.07f);
        }
    });

    public bool isGrown;

    /// <param name="count">So many bunches beside each other.</param>
    public static List<WeedCurtain> AddTo(Scene scene, Vector3 middle, int count, bool isGrown, float size = 1) =>
        [.. Enumerable.Range(0, count).Select(i =>
    {
        // Centred on the middle: three bunches at size 1 stand at x -1.9, 0 and 1.9, and the odd
        // one is set 0.3 off in depth.
        SceneObject bunch = Weeds.AddTo(scene, middle + new Vector3((i - ((count - 1) / 2f)) * 1.9f * size, 0, i % 2 * 0.3f), 0, size);
        bunch.AnswerTouch("sfx_bubbles", Particles.Bubbles, new Vector3(0, 2, -0.4f), swing: 10);
        return bunch.Add<WeedCurtain>(it => it.isGrown = isGrown);
    })];

    public void Grow()
    {
        SceneObject.SetActive(true);
        // An unfinished DrawBack would otherwise pull against this and switch the bunch off at its
        // end.
        Transform.KillTweens();
        // X is never tweened here, so it still holds the full size that Y has to return to.
        Transform.ScaleYTo(Transform.LocalScale.X, SecondsToGrow).Ease(Ease.OutBack);
    }

    public void DrawBack()
    {
        Transform.KillTweens();
        Transform.ScaleYTo(0.02f, SecondsToGrow).Ease(Ease.InQuad).OnComplete(() => SceneObject.SetActive(false));
    }

    protected override void OnStart()
    {
        if (!isGrown)
        {
            // The same height at which DrawBack ends, so Grow starts alike in both cases.
            Transform.LocalScale = Transform.LocalScale with { Y = 0.02f };
            SceneObject.SetActive(false);
        }
    }
}
