/*
 * Sets up a KippoSenseController with all it needs: a camera of its own, a frame over the picture
 * and a blue wall behind the hero. The first AddTo builds a bell, lets the second one put the
 * controller on it, and adds RingsAlarm, which runs the sense when touched. The second also serves
 * alone, with any carrier, and then the caller has to run the stream. Either way nothing starts by
 * itself.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>An alarm bell. When it rings, time slows down, and the picture closes in on a hero who senses danger.</summary>
public static class HeroSense
{
    /// <summary>At full size one sees nothing of the frame, at a quarter it closes in on the middle.</summary>
    private const float FrameSize = 12000;

    /// <summary>
    /// The value climbs from 0 at a distance of 0.27 from the middle to 1 at about 0.35, which
    /// leaves a round hole with a soft rim.
    /// </summary>
    private static readonly Sprite Frame = new(Dots.Stencil("Hero sense", 256, place => (place.Length() - 0.27f) * 12));

    private static readonly Model Bell = new("Alarm bell", make =>
    {
        make.Can(0.3f, 0.12f, default, Bright.Ink);
        make.Can(0.08f, 1.5f, default, Bright.Ink);
        make.Part("Bell", new Vector3(0, 1.5f, 0), it =>
        {
            it.Ball(new Vector3(0.42f, 0.4f, 0.42f), new Vector3(0, 0.2f, 0), Bright.Cherry);
            it.Ball(0.1f, new Vector3(0, 0.62f, 0), Bright.Sun);
        });
    });

    /// <returns>The sense itself: a story runs it with <see cref="KippoSenseController.KippoSenseStream"/>.</returns>
    public static KippoSenseController AddTo(Scene scene, Standing place, MonoActor hero)
    {
        SceneObject bell = Bell.AddTo(scene, place);
        bell.AddTouchBox(new Vector3(0, 1.1f, 0), new Vector3(1.1f, 2.2f, 0.9f));
        KippoSenseController sense = AddTo(scene, bell, hero);
        bell.Add<RingsAlarm>(it => it.sense = sense);
        return sense;
    }

    /// <summary>Without a bell, for a story that knows by itself when there is danger.</summary>
    public static KippoSenseController AddTo(Scene scene, SceneObject carrier, MonoActor hero)
    {
        // Inactive ones count too, so a camera controller that is merely switched off gets no
        // dummy beside it.
        if (scene.FindAll<IInGameCameraController>(includeInactive: true).Count == 0)
        {
            scene.Create("No older camera").Add<DummyInGameCameraController>();
        }

        SceneObject eye = scene.Create("Camera of the hero's sense");
        // Switched off before it gets its camera, so that this one doesn't take over the picture
        // during the setup. Both canvases below are left switched off as well.
        eye.SetActive(false);
        eye.Add<FillsWindow>(window => window.shapes = PictureShapes.PlaySet);
        Camera camera = eye.Add<Camera>(it => it.fieldOfView = 32);

        Canvas over = scene.Create("Hero's sense").Add<Canvas>();
        Image frame = over.AddElement<Image>("Frame", new Vector2(FrameSize),
            author: it => (it.sprite, it.color, it.takesRays) = (Frame, Color.FromHex("1B2A6B").WithAlpha(0.85f), false));
        over.SceneObject.SetActive(false);

        // Stands in the world, unlike the frame, since the hero has to be in front of it.
        Canvas behind = scene.Create("Blue behind the hero").Add<Canvas>(it => it.mode = CanvasMode.World);
        Image blue = behind.AddElement<Image>("Blue", new Vector2(120, 60), author: it => (it.color, it.takesRays) = (Bright.Blue, false));
        behind.SceneObject.SetActive(false);

        return carrier.Add<KippoSenseController>(it =>
        {
            (it.kippoActor, it.kippoSenseCamera, it.zOffsetFromKippo) = (hero, camera, 7);
            (it.canvasGameObject, it.maskTransform) = (over.SceneObject, frame.Transform);
            (it.blueBG, it.blueImage) = (behind.SceneObject, blue);
            // Takes the system of the effect itself instead of spawning a copy, so changes to it
            // here would reach the other users of the stars.
            it.kippoTingleParticle = Particles.Stars.Get<ParticleSystem>();
        });
    }
}

internal sealed class RingsAlarm : Component
{
    [Required] public KippoSenseController? sense;

    /// <summary>
    /// True from the start of a run until its stream is disposed of.
    /// </summary>
    private bool isRunning;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Ring()).AddTo(this);

    private void Ring()
    {
        // Finishes the last swing first; otherwise quick taps would start the next one from a
        // tilted bell.
        Transform.CompleteTweens();
        Transform.PunchRotation(new Vector3(0, 0, 12), 0.6f, vibrato: 8);
        Transform.PlaySound("sfx_Zbv_byo_ui_button_on");
        if (!isRunning)
        {
            // Every touch swings and sounds the bell, but only one run goes on at a time. The flag
            // is set before subscribing, since a stream that ends at once would otherwise clear it
            // too early and leave it true for good. Clearing it on dispose covers a run that is
            // broken off as well as one that completes.
            isRunning = true;
            sense!.KippoSenseStream().Do(onDispose: () => isRunning = false).Subscribe().AddTo(this);
        }
    }
}
