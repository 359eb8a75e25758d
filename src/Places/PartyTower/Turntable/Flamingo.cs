/*
 * Builds the bird from nested parts and runs its two behaviours, nodding and looking up. AddTo
 * makes the model and its touch boxes, and OnStart then joins the touches on bird and head and
 * starts the beat. A touch goes to Answer, which starts LookUp unless isUp says that it is still
 * running. The same flag holds back the nodding, so only one of them turns the neck.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// The arm that holds the needle is a flamingo, and the needle is its beak. It nods to the music. Touched, it lifts its head and looks who
/// that was, and as long as it looks the record is silent.
/// </summary>
internal sealed class Flamingo : Component
{
    private const float SecondsUp = 1.3f;
    private const float BeatSeconds = 0.5f;

    private static readonly Color Feathers = Color.FromHex("FF86B8");

    /// <summary>
    /// Body holds Neck and Neck holds Head, so turning the neck takes the head and beak along. The
    /// code below finds these parts by name.
    /// </summary>
    private static readonly Model Look = new("Flamingo", make =>
    {
        make.Can(0.95f, 0.2f, default, Bright.Silver, round: 0.08f);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 0.8f, 0), 0.13f, Color.FromHex("E8609C"));
        make.Part("Body", new Vector3(0, 0.8f, 0), body =>
        {
            body.Ball(new Vector3(0.72f, 0.56f, 0.56f), new Vector3(0.2f, 0.35f, 0), Feathers, new Vector3(0, 0, 12));
            body.Ball(new Vector3(0.5f, 0.34f, 0.16f), new Vector3(0.36f, 0.42f, -0.48f), TowerLook.Rose, new Vector3(0, 0, 16));
            body.Cutout([new(0, -0.1f), new(0.62f, 0.12f), new(0.5f, 0.3f), new(0.68f, 0.42f), new(0, 0.4f)], 0.3f,
                new Vector3(0.72f, 0.42f, 0), TowerLook.Rose, round: 0.1f);
            body.Part("Neck", new Vector3(-0.35f, 0.55f, 0), neck =>
            {
                // Up, over, and down to the record.
                neck.Tube([new(0.1f, -0.2f, 0), new(-0.24f, 0.5f, 0), new(-0.02f, 1.25f, -0.1f), new(-0.25f, 1.95f, -0.3f),
                    new(-1.05f, 2.15f, -0.9f), new(-1.95f, 1.5f, -1.65f), new(-2.3f, 0.35f, -2)], 0.2f, Feathers, endRadius: 0.17f);
                neck.Part("Head", new Vector3(-2.33f, 0, -2.05f), head =>
                {
                    head.Ball(new Vector3(0.34f, 0.4f, 0.34f), default, Feathers);
                    foreach (float side in (float[])[-1, 1])
                    {
                        head.Ball(0.13f, new Vector3(side * 0.22f, 0.06f, -0.24f), Bright.White);
                        head.Ball(0.07f, new Vector3(side * 0.235f, 0.04f, -0.345f), Bright.Ink);
                    }

                    head.Turned([new(0, -0.42f), new(0.2f, 0), new(0, 0.02f)], new Vector3(-0.02f, -0.3f, -0.06f),
                        Bright.White, round: 0.03f, sides: 16);
                    // The dark tip ends 0.86 below the head's centre, which comes to 0.49 above
                    // the bird's foot while the neck is at rest. Changing a part's height moves
                    // the needle.
                    head.Turned([new(0, -0.3f), new(0.1f, 0), new(0, 0.02f)], new Vector3(-0.02f, -0.56f, -0.06f),
                        Bright.Ink, round: 0.02f, sides: 12);
                });
            });
        });
    });

    private Transform neck = null!;
    private bool isUp;

    public static Flamingo AddTo(Scene scene, Vector3 place)
    {
        SceneObject bird = Look.AddTo(scene, place);
        bird.AddTouchBox(new Vector3(0.2f, 1.4f, 0), new Vector3(1.7f, 2.8f, 1.1f));
        // The head hangs far out from the body and moves with the neck, so it has a box of its
        // own. OnStart expects touch input on both.
        bird.Find("Head")!.AddTouchBox(default, new Vector3(0.9f, 1.5f, 0.9f));
        return bird.Add<Flamingo>();
    }

    protected override void OnStart()
    {
        neck = SceneObject.Find("Neck")!.Transform;
        Observable.Merge(Get<ITouchInputComponent>()!.OnPointerDown, SceneObject.Find("Head")!.Get<ITouchInputComponent>()!.OnPointerDown)
            .Subscribe(_ => Answer()).AddTo(this);
        // A nod takes 0.4 of the 0.5 seconds, so it is over before the next begins.
        Every.Seconds(BeatSeconds).Where(_ => !isUp)
            .Subscribe(_ => neck.PunchRotation(new Vector3(0, 0, 1.6f), BeatSeconds * 0.8f, vibrato: 2)).AddTo(this);
    }

    private void Answer()
    {
        // Finishes a squash still under way, so that quick touches don't start from a squeezed
        // shape and add up.
        SceneObject.Find("Body")!.Transform.CompleteTweens();
        SceneObject.Find("Body")!.Transform.PunchScale(new Vector3(0.06f, -0.1f, 0.06f), 0.4f);
        if (isUp)
        {
            Transform.PlaySound("sfx_boing_small");
            return;
        }

        StartRoutine(LookUp());
    }

    private IEnumerator LookUp()
    {
        // Set before the first wait, so a second touch meanwhile gets only the squash and the
        // boing.
        isUp = true;
        SoundChannel music = Stage.Get<SoundSystem>().Bus("Music");
        // Fades the whole music bus, not a single song.
        music.FadeTo(0, 0.05f);
        Transform.PlaySound("sfx_phpt_needle_up");
        // Ends a nod halfway through, which would otherwise turn the neck against the lift.
        neck.CompleteTweens();
        yield return neck.RotateLocalTo(new Vector3(0, 34, -24), 0.35f).Ease(Ease.OutBack);
        yield return Wait.Seconds(SecondsUp);
        yield return neck.RotateLocalTo(Vector3.Zero, 0.35f).Ease(Ease.InQuad);
        Transform.PlaySound("sfx_phpt_needle_down");
        music.FadeTo(1, 0.08f);
        // Comes last, about two seconds after the touch, when the neck is back at zero and may nod
        // again.
        isUp = false;
    }
}
