/*
 * Runs the developers' window: its tabs, its two layouts and the badge that counts errors. OnWake
 * fills the lists of factories and providers, which others can extend later. Show turns these
 * lists into tabs, one for each custom factory and each provider with a matching view factory, and
 * opens the first. Selecting a tab destroys the view that was open and builds the new one beneath
 * the root of the current layout. Hide takes down all tabs but leaves the lists alone, so the next
 * Show can build them again.
 */
namespace Quillory.DebugWindow;

/// <summary>Where the window's icons stand.</summary>
public enum IconAlignment
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight,
}

/// <summary>
/// A window for developers over any scene. Each tab is a view of its own, or lists the members that a provider knows.
/// While it is shut only its badge is left, which counts errors.
/// </summary>
public sealed class DebugOverlay : Component, IDebugOverlay
{
    public const string TemplatePath = "Quillory/DebugWindowView";
    private const int MostCounted = 99;

    [Required] public TabButton tabButtonPrefab = null!;
    public List<DataAsset> defaultViewFactories = [];
    public List<DataAsset> defaultCustomViewFactories = [];
    [Required] public Canvas rootCanvas = null!;
    [Required] public Label notificationCountLabel = null!;
    [Required] public SceneObject notificationRoot = null!;

    /// <summary>Fills the screen.</summary>
    [Required] public SceneObject overlayRoot = null!;

    /// <summary>Leaves the game in view.</summary>
    [Required] public SceneObject compactOverlayRoot = null!;
    [Required] public UIRect tabContent = null!;
    [Required] public UIRect viewRoot = null!;
    [Required] public UIRect compactViewRoot = null!;
    [Required] public ChildLayout consoleButtonLayoutGroup = null!;

    /// <summary>
    /// Searched in order, and the first that fits a provider is used. A factory added later is
    /// therefore only asked about providers that the earlier ones don't fit.
    /// </summary>
    private readonly List<IMemberViewFactory> viewFactories = [];
    private readonly List<IDataProvider> dataProviders = [];
    private readonly List<ICustomViewFactory> customViewFactories = [];
    /// <summary>
    /// The tabs that exist now. Empty while the window is shut, which SetIsWindowed uses to tell
    /// whether it has to build them.
    /// </summary>
    private readonly List<TabViewController> tabViewControllers = [];
    private int notificationCount;

    public bool IsWindowed { get; private set; }

    public bool IsShown => overlayRoot.ActiveSelf || compactOverlayRoot.ActiveSelf;

    internal IEnumerable<InstanceDataProvider> ObjectTabs => dataProviders.OfType<InstanceDataProvider>();

    /// <summary>
    /// Read when a view is created, so a view that is open stays under its old root until its tab
    /// is selected again.
    /// </summary>
    private UIRect ActiveViewRoot => IsWindowed ? compactViewRoot : viewRoot;

    /// <summary>It outlives the scenes.</summary>
    public static DebugOverlay Create(int canvasSortingOrder)
    {
        Stage stage = Stage.Current;
        SceneObject made = stage.Get<Resources>().Get<SceneObject>(TemplatePath)!.Spawn();
        // The template needs a DebugOverlay on the object itself, as the next line uses it
        // unchecked.
        DebugOverlay overlay = made.Get<DebugOverlay>()!;
        overlay.rootCanvas.sortingOrder = canvasSortingOrder;
        stage.Scenes.Persistent.Add(made);
        return overlay;
    }

    /// <summary>
    /// Passes on the declared type T rather than the instance's own: with T as IValidationHelper,
    /// the provider is given the interface and not the class behind it.
    /// </summary>
    public void AddObjectInstanceAsTab<T>(T instance, string title) where T : class =>
        AddViewForDataProvider(new InstanceDataProvider(instance, typeof(T), title));

    public void RemoveObjectInstanceTab(object instance)
    {
        // Compared by reference, so another object that merely equals the instance keeps its tab.
        // Only the first match is removed, and an unknown instance changes nothing.
        int index = dataProviders.FindIndex(provider => provider is InstanceDataProvider shown && ReferenceEquals(shown.Instance, instance));
        if (index >= 0)
        {
            dataProviders.RemoveAt(index);
        }
    }

    /// <summary>
    /// Changes just the list. A window that is open keeps its present tabs until they are built
    /// again, for instance by Show.
    /// </summary>
    public void AddViewForDataProvider(IDataProvider provider) => dataProviders.Add(provider);

    public void RemoveViewForDataProvider(IDataProvider provider) => dataProviders.Remove(provider);

    public void AddViewFactory(IMemberViewFactory factory) => viewFactories.Add(factory);

    public Canvas GetRootDebugCanvas() => rootCanvas;

    [ShowInDebugWindow]
    public void DestroyDebugOverlay() => SceneObject.Destroy();

    /// <summary>
    /// Builds the tabs anew, so providers and factories added since the last time appear. The first
    /// tab is opened, whichever was open before.
    /// </summary>
    public void Show()
    {
        ClearActiveTabContent();
        ShowLayout();
        UpdateTabView();
    }

    public void Hide()
    {
        ClearAllTabs();
        // Errors counted while the window was open are dropped too, so the badge starts from zero
        // once it is shut.
        ClearNotifications();
        overlayRoot.SetActive(false);
        compactOverlayRoot.SetActive(false);
    }

    /// <summary>Changes between the two layouts, and opens the window if it was shut. The same tab stays open.</summary>
    public void SetIsWindowed(bool isWindowed)
    {
        // Stored before the check, so that a choice made while the component is off still holds
        // for the next Show.
        IsWindowed = isWindowed;
        if (!IsOn)
        {
            return;
        }

        ShowLayout();
        if (tabViewControllers.Count == 0)
        {
            UpdateTabView();
            return;
        }

        // The active tab is looked up before SelectTab destroys its view. Selecting it again
        // builds that view under the other layout's root.
        SelectTab(tabViewControllers.Find(static tab => tab.IsActive) ?? tabViewControllers[0]);
    }

    public void SetIconAlignment(IconAlignment alignment) => consoleButtonLayoutGroup.alignment = alignment switch
    {
        IconAlignment.UpperLeft => Alignment.TopLeft,
        IconAlignment.UpperCentre => Alignment.TopCenter,
        IconAlignment.UpperRight => Alignment.TopRight,
        IconAlignment.MiddleLeft => Alignment.MiddleLeft,
        IconAlignment.MiddleRight => Alignment.MiddleRight,
        IconAlignment.LowerLeft => Alignment.BottomLeft,
        IconAlignment.LowerCentre => Alignment.BottomCenter,
        IconAlignment.LowerRight => Alignment.BottomRight,
        _ => throw new ArgumentOutOfRangeException(nameof(alignment), alignment, null),
    };

    protected override void OnWake()
    {
        // The badge may be visible in the template, so it is hidden before the first error
        // arrives.
        ClearNotifications();
        customViewFactories.AddRange(OnlyThose<ICustomViewFactory>(defaultCustomViewFactories));
        viewFactories.AddRange(OnlyThose<IMemberViewFactory>(defaultViewFactories));
        dataProviders.AddRange([new AppDetailsMemberProvider(), new SceneDebugMemberProvider(), new StaticDebugMemberProvider()]);
        // Only what is logged from now on is counted; errors that the history holds already don't
        // reach the badge.
        Own(DebugServiceContainer.Instance.LogHistory.LogReceived.Listen(OnLogReceived));
    }

    private static IEnumerable<T> OnlyThose<T>(List<DataAsset> factories) where T : class
    {
        foreach (DataAsset factory in factories)
        {
            // A wrong asset costs only its own tab or view: it is logged and skipped, and the
            // others are still used.
            if (factory is T wanted)
            {
                yield return wanted;
            }
            else
            {
                Log.Error($"{factory.Name} does not implement {typeof(T)}");
            }
        }
    }

    private void ShowLayout()
    {
        // Exactly one of the two roots is switched on.
        overlayRoot.SetActive(!IsWindowed);
        compactOverlayRoot.SetActive(IsWindowed);
    }

    private void UpdateTabView()
    {
        // Old tabs go even if the component is off, so none are left over from an earlier showing.
        ClearAllTabs();
        if (!IsOn)
        {
            return;
        }

        // Custom views come before the providers' tabs, so the first custom view is the one that
        // opens.
        foreach (ICustomViewFactory factory in customViewFactories)
        {
            AddTab(factory.Title, button => new CustomTabViewController(button, factory));
        }

        foreach (IDataProvider provider in dataProviders)
        {
            AddTabFor(provider);
        }

        // Happens when there is no custom factory and no provider got a tab. Returning here keeps
        // the access to the first tab from failing.
        if (tabViewControllers.Count == 0)
        {
            Log.Warning("No tabs to show!");
            return;
        }

        SelectTab(tabViewControllers[0]);
    }

    /// <summary>
    /// A provider gets a tab only if it has members to list and some view factory accepts its type
    /// or a base type of it. Otherwise an error is logged, and the remaining providers still get
    /// their turn.
    /// </summary>
    private void AddTabFor(IDataProvider provider)
    {
        if (provider is not IMemberCollectionProvider members)
        {
            Log.Error($"Cannot create view for {provider.GetType()}, currently only {typeof(IMemberCollectionProvider)} providers are supported.");
        }
        else if (viewFactories.Find(factory => factory.DataProviderType.IsInstanceOfType(provider)) is { } factory)
        {
            AddTab(provider.Title, button => new MemberTabViewController(button, factory, members));
        }
        else
        {
            Log.Error($"No view provider matching data provider {provider.Title}");
        }
    }

    private void AddTab(string title, Func<TabButton, TabViewController> make)
    {
        // The order matters: the controller needs the button, and the button's listener needs the
        // controller.
        TabButton button = tabButtonPrefab.Spawn(tabContent.Transform);
        button.Setup(title);
        TabViewController tab = make(button);
        button.OnClick.Listen(() => SelectTab(tab));
        tabViewControllers.Add(tab);
    }

    private void SelectTab(TabViewController tab)
    {
        // Closing comes first, so that two views never share the content area. This also lets a
        // tab that is already open be built afresh.
        ClearActiveTabContent();
        tab.CreateView(ActiveViewRoot);
    }

    private void ClearActiveTabContent()
    {
        foreach (TabViewController tab in tabViewControllers.Where(static tab => tab.IsActive))
        {
            tab.DestroyView();
        }
    }

    private void ClearAllTabs()
    {
        // Views are destroyed while their controllers are still in the list; once it is cleared,
        // nothing here could reach them.
        ClearActiveTabContent();
        tabViewControllers.ForEach(static tab => tab.DestroyTabButton());
        tabViewControllers.Clear();
    }

    private void OnLogReceived(LogMessage logMessage)
    {
        if (logMessage.IsErrorType)
        {
            AddNotification();
        }
    }

    private void AddNotification()
    {
        notificationCount++;
        notificationRoot.SetActive(true);
        // The 98th error shows 98, and from the 99th on the label stays at +99 while the count
        // goes on.
        notificationCountLabel.text = notificationCount < MostCounted ? $"{notificationCount}" : $"+{MostCounted}";
    }

    private void ClearNotifications()
    {
        notificationCount = 0;
        notificationRoot.SetActive(false);
    }
}
