using System.Numerics;
using Bravonauts.Casting;
using quillory.prototyping.ui;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// The free-building menu: a row of bricks along the upper edge, and a button that sweeps them away. A tap on a brick drops one,
/// a pull up or down takes it out with the finger, sideways the row scrolls. Each button goes on to its next brick or colour then.
/// It is there as long as the building wall is in view.
/// </summary>
public sealed class BuildYourOwnUIController : Component
{
    private const float SecondsBetweenPrompts = 8;
    private const float SecondsOfHoover = 2;
    private const float SecondsOfFade = 0.3f;
    private const float DimmedWhileSweeping = 0.5f;

    /// <summary>The element of the scene that knows the safe area.</summary>
    private const string SafeAreaName = "NavBar_uiView";

    [Required] public BuildYourOwnController? byoController;

    /// <summary>Templates, for pictures of both shapes.</summary>
    [Required] public ByoUiBrick? brickUiPrefabSquare;
    [Required] public ByoUiBrick? brickUiPrefabWide;

    /// <summary>Carries a view: it is shown while there is something to sweep.</summary>
    [Required] public Button? hooverUiButton;

    /// <summary>Its content gets the buttons. While it doesn't scroll, taps mean nothing.</summary>
    [Required] public ScrollView? scrollRect;

    /// <summary>What is moved to the upper edge.</summary>
    [Required] public Transform? uiViewParent;
    [Required] public UIView? uiView;

    private readonly List<ByoUiBrick> spawnedUiBricks = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    private float idleTimeElapsed;

    private List<ByoBrickVariants> Variants => byoController!.Byo_Settings.BricksPrefabs;

    private UIView HooverView => hooverUiButton!.Get<UIView>()!;

    public void Show(bool forceInstant)
    {
        uiView!.Show(forceInstant);
        ShowHooverButton(byoController!.BrickCount() > 0);
        scrollRect!.NormalizedPosition = Vector2.Zero;
    }

    public void Hide(bool forceInstant)
    {
        idleTimeElapsed = 0;
        uiView!.Hide(forceInstant);
    }

    protected override void OnWake() => Stage.Scenes.Active.Find(SafeAreaName)!.Get<SafeAreaBoundsSetter>()!.SafeZoneUpdated
        .StartWith(Stage.Get<Screen>().SafeArea)
        .Subscribe(area => uiViewParent!.Position = uiViewParent.Position with { Y = area.Max.Y })
        .AddTo(this);

    protected override void OnStart()
    {
        PopulateDispenserMenu();
        hooverUiButton!.Clicked.Subscribe(_ => ButtonClicked_Hoover()).AddTo(this);
        byoController!.currentlyVisible.Subscribe(isInView =>
        {
            if (isInView)
            {
                Show(forceInstant: false);
            }
            else
            {
                Hide(forceInstant: false);
            }
        }).AddTo(this);
        SetupInvitationToPlay();
    }

    protected override void OnUpdate()
    {
        if (!byoController!.buildYourOwnIsOnScreen)
        {
            return;
        }

        idleTimeElapsed = Stage.Get<Pointers>().Main.IsHeld ? 0 : idleTimeElapsed + Time.Delta;
        if (idleTimeElapsed >= SecondsBetweenPrompts)
        {
            idleTimeElapsed = 0;
            byoController.PlayPromptSound(spawnedUiBricks.FirstOrDefault()?.Transform);
            spawnedUiBricks.ForEach(static button => button.DoWigglePrompt());
        }
    }

    private void PopulateDispenserMenu()
    {
        spawnedUiBricks.ForEach(static button => button.SceneObject.Destroy());
        spawnedUiBricks.Clear();
        foreach (ByoBrickVariants variants in Variants)
        {
            ByoUIColorAndSprite shown = variants.BrickPrefabs[variants.CurrentBrickIndex];
            if (shown.BrickPrefab?.Get<BuildYourOwnBrick>() != null)
            {
                ByoUiBrick button = (shown.IsExtraWideSprite ? brickUiPrefabWide : brickUiPrefabSquare)!.Spawn(scrollRect!.content.Transform);
                button.Setup(shown.Sprite!, shown.BrickPrefab, ButtonPressed_BrickDispenser, ButtonClicked_BrickDispenser);
                spawnedUiBricks.Add(button);
            }
        }
    }

    private void ButtonClicked_BrickDispenser(SceneObject template, PointerData finger)
    {
        if (scrollRect!.horizontal)
        {
            BuildYourOwnBrick brick = byoController!.SpawnBrick(template, finger.Position);
            brick.Drop();
            Give(template, brick);
        }
    }

    private void ButtonPressed_BrickDispenser(SceneObject template, PointerData finger)
    {
        byoController!.TouchUpStream(finger.Id).Take(1).Subscribe(_ => scrollRect!.horizontal = uiView!.Group.interactable).AddTo(this);
        scrollRect!.PulledOutBy(finger).Subscribe(_ => Give(template, byoController.SpawnAndEmit(template, finger))).AddTo(this);
    }

    private void Give(SceneObject template, BuildYourOwnBrick brick)
    {
        ShowHooverButton(true);
        CycleBrick(template, brick);
    }

    /// <summary>Gives a new brick the colour of its button, which goes on to the next.</summary>
    private void CycleBrick(SceneObject template, BuildYourOwnBrick brick)
    {
        brick.Join(castingService);
        if (Variants.FindLast(variants => variants.BrickPrefabs.Exists(variant => variant.BrickPrefab == template)) is { } given)
        {
            brick.SetBrickColor(given.BrickPrefabs[given.CurrentBrickIndex].ByoColor.Colour);
            given.IncrementBrickIndex();
            PopulateDispenserMenu();
        }
    }

    private void ShowHooverButton(bool shows)
    {
        if (shows != HooverView.IsShown.Value)
        {
            (shows ? (Action<bool>)HooverView.Show : HooverView.Hide)(false);
        }
    }

    private void ButtonClicked_Hoover()
    {
        uiView!.Group.FadeTo(DimmedWhileSweeping, SecondsOfFade);
        ShowHooverButton(false);
        Lock();
        byoController!.ButtonClicked_Hoover(SecondsOfHoover);
        After.RealSeconds(SecondsOfHoover).Subscribe(_ => Unlock()).AddTo(this);
    }

    private void Lock() => scrollRect!.horizontal = uiView!.Group.interactable = false;

    /// <summary>Who has scrolled away from the wall meanwhile sees nothing of it.</summary>
    private void Unlock()
    {
        scrollRect!.horizontal = true;
        if (uiView!.IsShown.Value)
        {
            uiView.Group.interactable = true;
            uiView.Group.FadeTo(1, SecondsOfFade);
        }
    }

    private void SetupInvitationToPlay()
    {
        byoController!.SetupInvitationToPlay(spawnedUiBricks[0].Transform, spawnedUiBricks[0].BrickPrefab!, CycleBrick);
        scrollRect!.When(PointerEvent.Drag).Take(1).Subscribe(_ => byoController.PreventInviteToPlay()).AddTo(this);
        byoController.InvitationToPlay?.InvitationToPlayStream.Subscribe(isRunning =>
        {
            if (isRunning)
            {
                Lock();
            }
            else
            {
                Unlock();
                ShowHooverButton(true);
            }
        }).AddTo(this);
    }
}
