using Bravonauts.Cameras;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Brings a big pumpkin and the bar before the child when it picks one to decorate, and takes them away again.
/// Then everybody admires the one on the street for a moment.
/// </summary>
public sealed class StickerTable : Component
{
    private const float BeforeCamera = 6.5f;

    /// <summary>So small and so near to the camera that nobody on the street can stand before it.</summary>
    private const float Size = 0.4f;
    private const float HalfWidth = 1.9f;
    private const float SecondsOfPride = 2.5f;

    [Required] public SceneObject? table;
    [Required] public UIView? bar;

    /// <summary>Each carries an <see cref="IStickerSurface"/>.</summary>
    public List<SceneObject> surfaces = [];

    /// <summary>Carries the <see cref="ITrigger"/> that ends it.</summary>
    [Required] public SceneObject? done;

    /// <summary>On as long as the child decorates.</summary>
    [Required] public SceneEvent? isDecorating;

    /// <summary>Shows all surfaces from near by.</summary>
    [Required] public FittingCameraTarget? view;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private readonly SerialDisposable pride = new();
    private SceneObject? decorated;

    protected override void OnStart()
    {
        table!.SetActive(false);
        surfaces.ForEach(surface => surface.Get<IStickerSurface>()!.Activated.Subscribe(_ => Open(surface)).AddTo(this));

        // The pumpkin takes its stickers first.
        done!.Get<ITrigger>()!.Triggered.SelectMany(static _ => After.Frames()).Subscribe(_ => Present()).AddTo(this);
        pride.AddTo(this);
    }

    private void Open(SceneObject surface)
    {
        decorated = surface;
        SetPickable(false);
        pride.Disposable = null;
        sceneEventsController.StartEvent(isDecorating!);

        // It goes along with the camera, which may still be on its way.
        Transform place = table!.Transform;
        place.SetParent(mainCamera.Transform);
        float distance = MathF.Max(BeforeCamera, HalfWidth / mainCamera.HalfSizeAt(1).X);
        (place.LocalPosition, place.LocalRotation) = (new Vector3(0, 0.24f, distance) * Size, Quaternion.Identity);
        place.KillTweens();
        table.SetActive(true);
        bar!.Show();

        // Its cloth is much larger than the picture: it would cover all of that in the first moment.
        place.GrowIn(new Vector3(Size)).Ease(Ease.InOutSine);
        place.PlaySound("sfx_tot_lantern");
    }

    private void Present()
    {
        SetPickable(true);
        bar!.Hide();
        table!.Transform.KillTweens();
        table.Transform.ShrinkAway().OnComplete(() => table.SetActive(false));
        sceneEventsController.EndEvent(isDecorating!);
        if (decorated!.Get<IStickerSurface>()!.StickerParent.Count == 0)
        {
            return;
        }

        decorated.Get<AnswersTouch>()!.Answer();
        Particles.Confetti.Spawn(decorated.Transform.Position, Quaternion.Identity);
        decorated.Transform.PlaySound("sfx_Zbv_crowd_small_cheers");
        director.AddNewCameraTarget(view!);
        pride.Disposable = Disposable.Combine(After.Seconds(SecondsOfPride).Subscribe(_ => pride.Disposable = null),
            Disposable.Create(() => director.RemoveCameraTarget(view!)));
    }

    /// <summary>Another finger may rest on a pumpkin while this one is picked, and would pick its own as it lifts.</summary>
    private void SetPickable(bool can) => surfaces.ForEach(surface => surface.Get<ITouchInputComponent>()!.Pause(!can));
}
