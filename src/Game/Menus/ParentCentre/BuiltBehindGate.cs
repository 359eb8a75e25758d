using System.Collections;
using R3;

namespace Bravonauts.Menus;

/// <summary>
/// Builds what only adults see while the gate asks for one, a step in each frame, and clears it away when nobody is there any more.
/// So it costs a child neither time nor room.
/// </summary>
public sealed class BuiltBehindGate : UIControllerBase
{
    /// <summary>By then it has faded.</summary>
    private const float SecondsUntilCleared = 1;

    /// <summary>Fills a sleeping element as large as this one.</summary>
    [Required] public Func<UIRect, IEnumerator>? build;

    private readonly SerialDisposable clearing = new();
    private SceneObject? built;
    private IEnumerator? steps;

    /// <summary>The gate opens.</summary>
    public void Prepare()
    {
        clearing.Disposable = null;
        if (built == null)
        {
            built = new SceneObject("Behind the gate");
            UIRect room = built.Add<UIRect>(static box => box.Stretch());
            steps = build!(room);
        }
    }

    /// <summary>An adult is there: all wakes that still sleeps.</summary>
    public void Enter()
    {
        Prepare();
        while (steps != null)
        {
            BuildOneStep();
        }

        if (built!.IsTemplate)
        {
            built.Transform.SetParent(Transform, keepWorldPose: false);
        }
    }

    public void Leave()
    {
        built?.Destroy();
        (built, steps) = (null, null);
    }

    protected override void OnWake()
    {
        clearing.AddTo(this);
        UiStateMachine!.StateChanged.Subscribe(Follow).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (steps != null)
        {
            BuildOneStep();
        }
    }

    private void BuildOneStep()
    {
        if (!steps!.MoveNext())
        {
            steps = null;
        }
    }

    private void Follow(UIState state)
    {
        if (built != null && state is UIState.PlayPackBrowser or UIState.LoadingScene_InGame)
        {
            clearing.Disposable = After.Seconds(SecondsUntilCleared).Subscribe(_ => Leave());
        }
    }
}
