using Bravonauts.App;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Menus;
using R3;

namespace Bravonauts.Sounds;

/// <summary>
/// Greets whoever comes from the menu with its first notes, and lets the drums join in with a place's tune while the child plays, a game
/// has the picture to itself, or somebody dances.
/// </summary>
public sealed class LivelyMusic : Component
{
    private const string Signature = "sfx_signature";

    /// <summary>The curtain has opened a little.</summary>
    private const float SecondsToGreeting = 1.2f;

    private const float SecondsBetweenLooks = 0.5f;
    private const float SecondsToJoin = 0.8f;
    private const float SecondsToLeave = 4;

    /// <summary>Each touch counts for so long, and so many at once are play.</summary>
    private const float SecondsOfTouch = 12;
    private const int TouchesOfPlay = 4;

    private readonly Queue<double> touches = new();
    private bool isOn;

    [Inject(Optional = true)]
    private readonly ICastingService? castingService;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? cameras;

    [Inject(Optional = true)]
    private readonly ISceneLoadingService? sceneLoadingService;

    protected override void OnStart()
    {
        Stage.Get<Pointers>().Presses.Subscribe(_ => touches.Enqueue(Time.Now)).AddTo(this);
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);
        if (sceneLoadingService.ComesFrom(UICONST.GetSceneName(SceneName.MainMenu)))
        {
            After.Seconds(SecondsToGreeting).Where(_ => !HasOwnGreeting()).Subscribe(_ => Transform.PlaySound(Signature)).AddTo(this);
        }
    }

    /// <summary>Some places begin with a piece of music that is only for those who arrive.</summary>
    private bool HasOwnGreeting() => Stage.Get<SoundSystem>().Bus("Music").IsPlaying;

    private void Look()
    {
        while (touches.TryPeek(out double first) && first + SecondsOfTouch < Time.Now)
        {
            touches.Dequeue();
        }

        bool isLively = touches.Count >= TouchesOfPlay || cameras?.HasSpecialView() == true || IsAnyoneDancing();
        if (isLively != isOn)
        {
            isOn = isLively;
            Stage.Get<SoundSystem>().JoinIn(isOn, isOn ? SecondsToJoin : SecondsToLeave);
        }
    }

    private bool IsAnyoneDancing()
    {
        if (castingService != null)
        {
            foreach (IActor actor in castingService.AllActors)
            {
                if (actor.Has(Traits.Dancing))
                {
                    return true;
                }
            }
        }

        return false;
    }
}
