using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A row of faces, one for each cat that the level asks for. They light up one after the other.</summary>
public sealed class AnimalsToRescueCounter : Component
{
    /// <summary>Lines up the faces.</summary>
    [Required] public Transform? iconsParent;
    [Required] public AnimalRescueIconSlot? iconSlotPrefab;

    private readonly List<AnimalRescueIconSlot> iconSlots = [];
    private readonly Subject<Unit> asked = new();
    private int currentIndex;

    /// <summary>The child touches a face: where is that cat?</summary>
    public Observable<Unit> Asked => asked;

    public void NewGroup(int amount)
    {
        currentIndex = 0;
        iconSlots.Renew(iconSlotPrefab!, iconsParent!, amount);
        iconSlots.ForEach(slot => slot.Touched.Subscribe(asked.OnNext).AddTo(slot));
    }

    /// <summary>More than were asked for are welcome, too, but have no face here.</summary>
    public void FoundActor()
    {
        if (currentIndex < iconSlots.Count)
        {
            iconSlots[currentIndex++].Collected();
        }
    }

    /// <summary>The face of the next cat hops, so that somebody asks for it.</summary>
    public void Remind()
    {
        if (currentIndex < iconSlots.Count)
        {
            iconSlots[currentIndex].Hop();
        }
    }
}

/// <summary>One face of the row.</summary>
public sealed class AnimalRescueIconSlot : Component
{
    private const float HopSeconds = 0.6f;

    [Required] public CanvasGroup? animalIcon;

    public Observable<Unit> Touched => Get<Button>()!.Clicked.AsUnitObservable();

    public void Collected()
    {
        animalIcon!.alpha = 1;
        Hop();
    }

    public void Hop() => Transform.PunchScale(new Vector3(0.35f), HopSeconds, vibrato: 5);
}
