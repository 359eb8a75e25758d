using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Something that can be decorated, such as a pumpkin.</summary>
public interface IStickerSurface
{
    /// <summary>The child picked it.</summary>
    Observable<Unit> Activated { get; }

    /// <summary>What it shows now.</summary>
    StickerParent StickerParent { get; }

    /// <summary>Shows a copy of these stickers from now on.</summary>
    void Apply(StickerParent newStickerParent);

    /// <summary>Asks for attention.</summary>
    void TriggerTimeoutPrompt();
}

public sealed class MonoStickerSurface : Component, IStickerSurface
{
    /// <summary>Gets the copies.</summary>
    [Required] public Transform? surfaceParent;

    /// <summary>What it shows at first. It goes when there is something new.</summary>
    [Required] public StickerParent? initialStickerParent;
    public int baseSortOrder;
    public DesignerEvent promptWobbleEvent = new();

    private StickerParent? shown;

    public Observable<Unit> Activated => field ??= Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable();

    public StickerParent StickerParent => shown ??= initialStickerParent!;

    public void Apply(StickerParent newStickerParent)
    {
        StickerParent.DestroyIt();
        shown = newStickerParent.Spawn(surfaceParent);
        shown.DeactivateDraggableStickers();
        shown.SetSortOrder(baseSortOrder);
    }

    public void TriggerTimeoutPrompt() => promptWobbleEvent.Raise();
}
