/*
 * Hangs six strings of nine lamps between seven hooks and joins them into one show. Hang builds a
 * string: its cord, a pool of bulbs with their glow, the pattern that flashes the pool and the
 * touch that sets it off. AddTo gives each string its pattern and groups them in a sequence for
 * the celebration event. Cord and lamps both take their places from Along, so the lamps follow the
 * cord's sag.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Strings of lamps over the roof. They just shine, flash in their own pattern under a finger, and play a show together when there is
/// something to celebrate.
/// </summary>
internal static class LampStrings
{
    private const int LampsEach = 9;
    private const float LampSize = 0.26f;

    /// <summary>A ball with a highlight, to be tinted.</summary>
    private static readonly Sprite Bulb = new(Dots.Picture("Bulb", 64, 64, static place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        // The highlight fades out 1 / 3.2 = 0.31 from its middle, up on the left. The alpha below
        // falls from full at about 0.9 to nothing at 0.94, which gives a soft rim.
        float light = 0.86f + 0.14f * at.Y + 0.5f * MathF.Max(0, 1 - Vector2.Distance(at, new Vector2(-0.3f, 0.38f)) * 3.2f);
        return new Color(light, light, light, Math.Clamp((0.94f - at.Length()) * 24, 0, 1));
    }), pixelsPerUnit: 64 / LampSize);

    /// <summary>From left to right. The straw and the slice of lemon on the glass hold some of them.</summary>
    private static readonly Vector3[] Hooks =
        [new(-16.5f, 5, 7), new(-11.2f, 5.4f, 7), new(-5.8f, 5, 7), new(-1.7f, 6, 5), new(4.9f, 5.6f, 5),
            new(10, 5.2f, 7), new(15.6f, 5, 7)];

    private static readonly Model Pole = new("Lamp pole", make =>
    {
        make.Can(0.3f, 0.12f, default, TowerLook.Violet);
        for (int i = 0; i < 11; i++)
        {
            make.Can(0.09f, 0.5f, new Vector3(0, 0.1f + i * 0.5f, 0), i % 2 == 0 ? Bright.White : TowerLook.Pink, round: 0.02f);
        }
    });

    public static void AddTo(Scene scene)
    {
        foreach (int hook in (ReadOnlySpan<int>)[0, 1, 2, 5, 6])
        {
            // A pole is 0.1 + 11 * 0.5 = 5.6 high, so its top meets the hook and the rest goes
            // below zero: for a hook at 5 the foot is at -0.6.
            Pole.AddTo(scene, Hooks[hook] with { Y = Hooks[hook].Y - 5.6f });
        }

        SceneObject[] lamps =
        [
            Hang<LightShowFlashAll>(scene, 0, it => it.flashInterval = 0.25f),
            Hang<LightShowLeftToRight>(scene, 1, static it => it.flashInterval = 0.12f),
            Hang<LightShowFlashEveryOther>(scene, 2, static it => it.flashInterval = 0.25f),
            Hang<LightShowFlashEveryOther>(scene, 3, static it => it.flashInterval = 0.25f),
            Hang<LightShowRightToLeft>(scene, 4, static it => it.flashInterval = 0.12f),
            Hang<LightShowFlashAll>(scene, 5, it => it.flashInterval = 0.25f),
        ];
        SceneObject surprise = scene.Carrier<LightShowFlashRandom>(it => it.lightShowObjs = [.. lamps]);
        SceneObject show = scene.Create("Light show");
        show.Add<LightShowSimpleSequence>(it =>
        {
            (it.isActiveWhenStopped, it.loop) = (true, true);
            // The first three groups are pairs whose numbers add up to 5, so they hang opposite
            // each other and the show is balanced on both sides. Then come the random pattern over
            // all strings, and all strings with their own patterns.
            it.lightShowGroups = [.. ((SceneObject[][])[[lamps[1], lamps[4]], [lamps[2], lamps[3]], [lamps[0], lamps[5]], [surprise],
                lamps]).Select(static group => new LightShowSimpleSequence.LightShowGroups { lightShowObjs = [.. group] })];
        });
        show.Add<LightShowController>(it => (it.flashableSequenceObj, it.flashEvent) = (show, TowerEvents.CircuitCelebration));
    }

    private static SceneObject Hang<T>(Scene scene, int number, Action<T> author) where T : LightShowPattern, new()
    {
        Color color = TowerLook.Lamps[number % TowerLook.Lamps.Length];
        (Vector3 from, Vector3 to) = (Hooks[number], Hooks[number + 1]);
        // The cord stands midway between its hooks, so both ends are passed on as offsets from
        // there.
        Vector3 middle = (from + to) / 2;
        SceneObject cord = Cord(number, from - middle, to - middle).AddTo(scene, middle);
        LightShowPool pool = cord.Add<LightShowPool>(it =>
        {
            for (int i = 0; i < LampsEach; i++)
            {
                // Shares of 1/18, 3/18 and so on up to 17/18 keep the outer lamps half a step from
                // the hooks and put the fifth halfway.
                var bulb = new SceneObject("Lamp", cord.Transform,
                    Along(from - middle, to - middle, (i + 0.5f) / LampsEach) - new Vector3(0, 0.17f, 0.05f));
                SpriteRenderer ball = bulb.Add<SpriteRenderer>(look => look.sprite = Bulb);
                var glow = new SceneObject("Glow", bulb.Transform);
                glow.Add<Halo>(halo => (halo.size, halo.color) = (1.25f, color.WithAlpha(0.75f)));
                it.lightPools.Add(new LightPool { glow = glow, bulbSpriteRenderer = ball });
            }
        });
        cord.Add<T>(it =>
        {
            (it.lightShowPool, it.lightsIsActiveOnStart) = (pool, true);
            (it.onColor, it.offColor) = (Color.Lerp(color, Color.White, 0.35f), TowerLook.DarkLamp);
            // Comes last, so that a string's own settings win over those above.
            author(it);
        });
        cord.AddTouchBox(new Vector3(0, -0.6f, 0), new Vector3(MathF.Abs(to.X - from.X), 1.1f, 0.4f));
        cord.AnswerTouch("sfx_Zbv_lightSwitch", swing: 2);
        cord.Add<FlashesOnTouch>();
        return cord;
    }

    /// <summary>
    /// A straight line with a sag that is 0 at both hooks and greatest halfway, 3.2 * 0.5 * 0.5 =
    /// 0.8.
    /// </summary>
    private static Vector3 Along(Vector3 from, Vector3 to, float share) =>
        Vector3.Lerp(from, to, share) - new Vector3(0, 3.2f * share * (1 - share), 0);

    private static Model Cord(int number, Vector3 from, Vector3 to) => new($"Lamp string {number + 1}", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube([.. Enumerable.Range(0, 9).Select(i => Along(from, to, i / 8f))], 0.03f, TowerLook.Midnight, steps: 2);
    });
}

/// <summary>Flashes once for each touch, and then shines on.</summary>
public sealed class FlashesOnTouch : Component
{
    protected override void OnStart()
    {
        IFlashable lights = Get<IFlashable>()!;
        // Switch drops a flash still running when a new touch starts another. Each report of a
        // flash puts all lamps back on, which keeps the string lit after it.
        Get<ITouchInputComponent>()!.OnPointerDown.Select(_ => lights.Flash()).Switch().Subscribe(_ => lights.SetAllLights(true)).AddTo(this);
    }
}
