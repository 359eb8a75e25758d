using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Brings a big pumpkin and the bar before the child when it picks one to decorate, and takes them away again.</summary>
public sealed class StickerTable : Component
{
    private const float BeforeCamera = 6.5f;
    private const float Seconds = 0.35f;

    [Required] public SceneObject? table;
    [Required] public SceneObject? bar;

    /// <summary>Each carries an <see cref="IStickerSurface"/>.</summary>
    public List<SceneObject> surfaces = [];

    /// <summary>Carries the <see cref="ITrigger"/> that ends it.</summary>
    [Required] public SceneObject? done;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        Show(false);
        Observable.Merge(surfaces.Select(static surface => surface.Get<IStickerSurface>()!.Activated)).Subscribe(_ => Open()).AddTo(this);

        // The pumpkin takes its stickers first.
        done!.Get<ITrigger>()!.Triggered.SelectMany(static _ => After.Frames()).Subscribe(_ => Show(false)).AddTo(this);
    }

    private void Open()
    {
        // It goes along with the camera, which may still be on its way.
        Transform place = table!.Transform;
        place.SetParent(mainCamera.Transform);
        (place.LocalPosition, place.LocalRotation) = (new Vector3(0, 0.24f, BeforeCamera), Quaternion.Identity);
        Show(true);
        place.KillTweens();
        place.LocalScale = new Vector3(0.6f);
        place.ScaleTo(1, Seconds).Ease(Ease.OutBack);
        place.PlaySound("sfx_tot_lantern");
    }

    private void Show(bool isSeen)
    {
        table!.SetActive(isSeen);
        bar!.SetActive(isSeen);
    }
}
