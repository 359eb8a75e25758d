using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Stickers that belong together. Copy its object, and all of them are copied where they are.</summary>
public sealed class StickerParent : Component
{
    /// <summary>More would cover each other anyway. The oldest makes room.</summary>
    private const int Most = 60;
    private const float WidthOfCloud = 0.4f;
    private const float AboveThePicture = 20;

    /// <summary>To both sides, and up and down: what is put down farther off falls.</summary>
    public Vector2 halfSize;

    private readonly ObservableList<MonoSticker> stickers = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int baseSortOrder;

    public int Count => stickers.Count;

    private float Depth => MathF.Abs(mainCamera.Transform.Position.Z - Transform.Position.Z);

    /// <param name="pointerEventData">Of the finger that holds it already; none if it was tapped.</param>
    public void AddSticker(MonoSticker sticker, Vector2 pointerScreenPos, PointerData? pointerEventData)
    {
        MonoSticker added = sticker.Spawn(Transform);
        stickers.Add(added);
        added.Setup(mainCamera.ScreenToWorld(new Vector3(pointerScreenPos, Depth)), pointerEventData, baseSortOrder + 1);
        if (stickers.Count > Most)
        {
            FlyUp(stickers[0]);
        }
    }

    public void SetSortOrder(int sortOrder)
    {
        baseSortOrder = sortOrder;
        foreach (MonoSticker sticker in stickers)
        {
            sticker.SetSortOrder(sortOrder + 1);
        }
    }

    public void ActivateDraggableStickers() => stickers.ToList().ForEach(static sticker => sticker.AllowInteractable());

    public void DeactivateDraggableStickers() => stickers.ToList().ForEach(static sticker => sticker.StopInteractable());

    /// <summary>Sucks all of them away.</summary>
    public void HooverStickers(ParticleSystem hooverParticlesPrefab)
    {
        // Where many lie on one spot, one cloud hides them all.
        foreach (MonoSticker sticker in stickers.DistinctBy(static sticker => MathF.Round(sticker.WorldPos.X / WidthOfCloud)).ToList())
        {
            hooverParticlesPrefab.Spawn(sticker.WorldPos with { Y = Transform.Position.Y - 0.5f }, Quaternion.Identity).Play();
        }

        stickers.ToList().ForEach(FlyUp);
    }

    public void DestroyIt() => SceneObject.Destroy();

    protected override void OnWake()
    {
        foreach (MonoSticker sticker in SceneObject.GetAllInChildren<MonoSticker>())
        {
            stickers.Add(sticker);
        }
    }

    protected override void OnStart()
    {
        stickers.Each.SelectMany(sticker => sticker.FlickedStream.Until(HasGone(sticker)).Select(velocity => (sticker, velocity)))
            .Subscribe(flick => FlickAway(flick.sticker, flick.velocity))
            .AddTo(this);
        stickers.Each.SelectMany(sticker => sticker.PutDown.Until(HasGone(sticker)).Select(_ => sticker))
            .Where(sticker => (sticker.Transform.LocalPosition.XY() / halfSize).Length() > 1)
            .Subscribe(FallOff)
            .AddTo(this);
    }

    private Observable<MonoSticker> HasGone(MonoSticker sticker) => stickers.Removed.Where(gone => gone == sticker);

    /// <summary>Straight up, out of the picture.</summary>
    private void FlyUp(MonoSticker sticker)
    {
        float top = mainCamera.ScreenToWorld(new Vector3(Stage.Get<Screen>().Width / 2f,
            Screen.Height + sticker.SpriteSize.Y + AboveThePicture, Depth)).Y;
        MoveToDestroy(sticker, sticker.WorldPos with { Y = top }, speed: 1, Ease.InCirc);
    }

    private void FlickAway(MonoSticker sticker, Vector2 velocity)
    {
        sticker.TriggerFlickAwayView();
        MoveToDestroy(sticker, sticker.WorldPos + new Vector3(Vector2.Normalize(velocity), 0) * 10, speed: 2, Ease.OutSine);
    }

    private void FallOff(MonoSticker sticker) => MoveToDestroy(sticker, sticker.WorldPos - new Vector3(0, 5, 0), speed: 7, Ease.InQuad);

    /// <summary>From now on it is on its own.</summary>
    private static void PrepareStickerForDestruction(MonoSticker sticker)
    {
        sticker.StopInteractable();
        sticker.ClearParent();
        sticker.SetVisibleOutsideMask();
    }

    private void MoveToDestroy(MonoSticker sticker, Vector3 target, float speed, Ease ease)
    {
        PrepareStickerForDestruction(sticker);
        stickers.Remove(sticker);
        sticker.MoveTo(target, speed, ease).Subscribe(_ => sticker.DestroyIt()).AddTo(sticker);
    }
}
