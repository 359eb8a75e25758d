/*
 * Waits for the first tap or trigger that may begin the departure, then prepares the target scene,
 * plays the closing sounds, shuts the curtain and loads the scene when the curtain answers.
 */
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Menus;

/// <summary>A door with curtains: closes them when it is tapped, or when a trigger fires, and leads to another scene.</summary>
public sealed class SubSceneCurtainLoadingController : WayOut
{
    [Required] public SceneLoader? sceneLoader;
    public SceneName targetScene;
    [Required] public CurtainController? curtain;

    /// <summary>Each carries an <see cref="ITrigger"/>.</summary>
    public List<SceneObject> triggers = [];
    public List<TouchInputComponent> touchInputComponents = [];
    public List<string> soundGroupsToPlayOnClose = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    public override IEnumerable<SceneName> Targets => [targetScene];

    public void Loadcene() => sceneLoader!.LoadScene(targetScene, false);

    /// <summary>
    /// The claim comes before the closing, and FirstToLeave lets a single wish through, so further
    /// taps can't restart the curtain or load twice.
    /// </summary>
    protected override void OnStart() =>
        FirstToLeave(ClicksToLeave(touchInputComponents).AsUnitObservable().Merge(triggers.AnyTriggered()))
            .SelectMany(_ => Close()).Subscribe(_ => Loadcene()).AddTo(this);

    private Observable<Unit> Close()
    {
        // Called before the curtain moves, so that the 1.5 seconds of closing serve to ready the
        // scene.
        sceneLoader!.Expect(targetScene);
        foreach (string soundGroup in soundGroupsToPlayOnClose)
        {
            audioService.PlaySoundGroup(soundGroup, Transform, follow: false);
        }

        return curtain!.Close(false);
    }
}
