/*
 * Builds the animator controller and the one clip that carry the whole rabbit surprise. The
 * controller waits in a hidden state until the trigger "Rabbit" plays the show once, after which
 * it goes back to hiding by itself. The clip moves the part named "Rabbit" and calls
 * RabbitExacavationSurprise on the way for the sounds and the digging.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>How the rabbit comes and goes. Its part "Rabbit" is in the hole at rest.</summary>
internal static class RabbitShow
{
    public const float Seconds = 8.5f;

    /// <summary>Below the ground.</summary>
    public const float Depth = 1.3f;

    public static AnimatorController Build()
    {
        AnimatorController controller = new AnimatorController { Name = "Rabbit" }.Triggers("Rabbit");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState rest = layer.AddState("Rest", Clip.Named("Hidden", 1).Bone("Rabbit").Hide(0));
        AnimatorState show = layer.AddState("Show", Play());
        layer.AnyTo(show).When("Rabbit").Over(0);
        show.To(rest).AtEnd().Over(0);
        return controller;
    }

    /// <summary>Up, a look to both sides, three hops to the right, and head first into the sand.</summary>
    private static Clip Play()
    {
        Clip clip = Clip.Named("Rabbit show", Seconds).Bone("Rabbit").Show(0).Hide(0.995f)
            .Move(0).Move(0.05f, y: Depth + 1.5f, ease: Ease.OutQuad).Move(0.09f, y: Depth + 0.2f, ease: Ease.InQuad)
            .Turn(0).Turn(0.1f).Turn(0.16f, y: 55, ease: Ease.InOutSine).Turn(0.22f, y: 55).Turn(0.28f, y: -55, ease: Ease.InOutSine)
            .Turn(0.34f, y: -55).Turn(0.38f, ease: Ease.InOutSine)
            .Stretch(0.08f, 1).Stretch(0.1f, 0.7f).Stretch(0.13f, 1.08f).Stretch(0.16f, 1);
        const int hops = 3;
        for (int hop = 0; hop < hops; hop++)
        {
            // Hops start at 0.42, 0.52 and 0.62 and last 0.08 each, which leaves 0.02 on the
            // ground between them; x goes from 0 to 3.3.
            float from = 0.42f + hop * 0.1f;
            // The first hop starts 0.2 above the ground, where the key at 0.09 left the rabbit;
            // later hops start at ground level, where the one before ended.
            float height = hop == 0 ? 0.2f : 0;
            clip.Move(from, x: hop * 1.1f, y: Depth + height)
                .Move(from + 0.04f, x: (hop + 0.5f) * 1.1f, y: Depth + 0.9f, ease: Ease.OutQuad)
                .Move(from + 0.08f, x: (hop + 1) * 1.1f, y: Depth, ease: Ease.InQuad)
                .Call<RabbitExacavationSurprise>(from, static rabbit => rabbit.PlayBounceSFX());
        }

        // The turn to 60 lasts until 0.72, just past the last landing at 0.70. The dive rises
        // until 0.9 while the body tips over, and ends at -0.2, which is 1.5 below the ground.
        clip.Turn(0.42f, y: 60).Turn(0.72f, y: 60).Turn(0.76f, y: 0, ease: Ease.InOutSine).Turn(0.86f)
            .Turn(0.9f, x: 100, ease: Ease.InOutSine).Turn(0.98f, x: 100)
            .Move(0.86f, x: hops * 1.1f, y: Depth).Move(0.9f, x: hops * 1.1f, y: Depth + 0.9f, ease: Ease.OutQuad)
            .Move(0.96f, x: hops * 1.1f, y: -0.2f, ease: Ease.InQuad)
            .Call<RabbitExacavationSurprise>(0, static rabbit => rabbit.PlayBounceSFX())
            .Call<RabbitExacavationSurprise>(0.18f, static rabbit => rabbit.PlaySniffSFX())
            .Call<RabbitExacavationSurprise>(0.3f, static rabbit => rabbit.PlaySniffSFX())
            .Call<RabbitExacavationSurprise>(0.78f, static rabbit => rabbit.PlaySniffSFX())
            .Call<RabbitExacavationSurprise>(0.93f, static rabbit => rabbit.Dig());
        return clip;
    }
}
