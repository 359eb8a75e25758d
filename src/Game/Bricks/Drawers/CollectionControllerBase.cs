using Bravonauts.App;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Fills a drawer and brings what the child takes out of it, as long as the scene can carry more.</summary>
public abstract class CollectionControllerBase<TItem> : Component
    where TItem : CollectionItem
{
    /// <summary>None where others ask for the items.</summary>
    public BuildAndPlayUIDrawer? UIDrawer;

    /// <summary>In the order in which they lie in the drawer.</summary>
    public List<TItem> items = [];

    private readonly Dictionary<BapUIElement, TItem> boundItems = [];

    [Inject]
    private readonly IBuildAndPlaySpawnLimitService spawnLimitSerivce = null!;

    [Inject(Optional = true)]
    private readonly IPerVersionDataReposityory? perVersionDataReposityory;

    /// <summary>What the drawer's things cost.</summary>
    protected abstract IBuildAndPlaySpawnLimitService.SpawnType SpawnType { get; }

    /// <summary>Whether who pulls something new out has tried it, too. A tap always counts.</summary>
    protected virtual bool IsTriedByPull => false;

    /// <summary>Whether something new goes on sparkling at each opening when the child has tried it.</summary>
    protected virtual bool SparklesWhenTried => false;

    /// <summary>The taps that bring something.</summary>
    protected virtual Observable<(PointerData Finger, BapUIElement Item)> Taps => UIDrawer!.DrawerItemClicked;

    /// <summary>Lets it fall into the scene from above.</summary>
    protected abstract void Drop(TItem item);

    /// <summary>Puts it into the hand of the finger that has pulled it out.</summary>
    protected abstract void Hand(TItem item, PointerData finger);

    protected override void OnStart()
    {
        if (UIDrawer == null)
        {
            return;
        }

        ReadOnlyObservableValue<bool> canSpawn = spawnLimitSerivce.GetCanSpawnProperty(SpawnType);
        PopulateDispenser(canSpawn);
        ShowNewContentBadge();
        UIDrawer!.DrawerOpenStateChanged.Subscribe(ShowWhatIsNew).AddTo(this);
        Taps.Where(_ => canSpawn.Value).Subscribe(tap => Take(tap.Item, isTried: true, Drop)).AddTo(this);
        UIDrawer.DrawerItemDragged.Where(_ => canSpawn.Value)
            .Subscribe(pull => Take(pull.Item, IsTriedByPull, item => Hand(item, pull.Finger))).AddTo(this);
    }

    private void PopulateDispenser(ReadOnlyObservableValue<bool> canSpawn)
    {
        foreach (TItem item in items)
        {
            BapUIElement button = UIDrawer!.AddItemToDispenser(item.sprite!, hasVariants: false, canSpawn);
            button.SceneObject.Name = $"{item.Id} button";
            boundItems.Add(button, item);
        }
    }

    private void ShowNewContentBadge()
    {
        if (items.Exists(IsItemNew))
        {
            UIDrawer!.ContainsNewContent();
        }
    }

    private void Take(BapUIElement button, bool isTried, Action<TItem> bring)
    {
        if (!boundItems.TryGetValue(button, out TItem? item))
        {
            return;
        }

        if (isTried)
        {
            perVersionDataReposityory?.SetFlag(item.Id);
        }

        bring(item);
    }

    private void ShowWhatIsNew(bool isOpen)
    {
        foreach ((BapUIElement button, TItem item) in boundItems)
        {
            if (!isOpen)
            {
                button.StopNewItemEffect();
            }
            else if (SparklesWhenTried ? item.isNew : IsItemNew(item))
            {
                button.PlayNewItemEffect();
            }
        }
    }

    private bool IsItemNew(TItem item) => item.isNew && perVersionDataReposityory?.IsFlagSet(item.Id) == false;
}
