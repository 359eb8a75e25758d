using System.Numerics;
using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>
/// The way out of a place, at any moment. The first press only wakes the button, and one soon after leads home: no stray hand ends a game.
/// </summary>
public sealed class HomeButton : Component
{
    private const float AwakeSize = 1.55f;
    private const float SecondsAwake = 4;

    /// <summary>Who has just left a game by its own way out may still be tapping there.</summary>
    private const float SecondsDeaf = 1.5f;

    /// <summary>Small children pat. What comes sooner after the last press belongs to it.</summary>
    private const float SecondsBetweenPresses = 0.28f;

    [Required] public Button? button;

    /// <summary>Grows while the button is awake.</summary>
    [Required] public Transform? picture;

    /// <summary>The scene to which it leads.</summary>
    public string home = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    private float awakeUntil;
    private float deafUntil;
    private bool wasAway;

    private bool IsExpecting => awakeUntil > 0;

    protected override void OnEnable() => deafUntil = wasAway ? Time.RealNow + SecondsDeaf : 0;

    protected override void OnDisable() => wasAway = true;

    protected override void OnStart() => button!.Clicked.Subscribe(_ => Answer()).AddTo(this);

    protected override void OnUpdate()
    {
        if (IsExpecting && Time.RealNow > awakeUntil)
        {
            awakeUntil = 0;
            Grow(1, Ease.InOutSine);
        }
    }

    private void Answer()
    {
        bool isDeaf = Time.RealNow < deafUntil;
        deafUntil = MathF.Max(deafUntil, Time.RealNow + SecondsBetweenPresses);
        if (isDeaf)
        {
            return;
        }

        if (!IsExpecting)
        {
            awakeUntil = Time.RealNow + SecondsAwake;
            Grow(AwakeSize, Ease.OutElastic);
            return;
        }

        if (!Stage.Get<Departure>().TryBegin())
        {
            return;
        }

        button!.interactable = false;
        sceneLoadingService.LoadScene(new SceneLoadingRequest(home, false, TransitionViewType.BlueLoading, SceneObject.Scene!.Name));
    }

    private void Grow(float size, Ease ease)
    {
        picture!.KillTweens();
        picture!.ScaleTo(new Vector3(size), 0.5f).Ease(ease).Clock(TweenClock.Real);
    }
}
