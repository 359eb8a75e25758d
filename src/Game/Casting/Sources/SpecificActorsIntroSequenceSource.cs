using Bravonauts.App;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Offers the cast of a scene's opening once, if the child comes from the main menu or begins here. Who comes back from a neighbouring
/// scene has seen it.
/// </summary>
public sealed class SpecificActorsIntroSequenceSource : LiveActorSource
{
    public List<MonoActor> actorsToTrigger = [];
    public string mainMenu = "MainMenu";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnStart()
    {
        if (!sceneLoadingService.ComesFromElsewhereThan(mainMenu))
        {
            After.Frames().Subscribe(_ => actorsToTrigger.ForEach(Offer)).AddTo(this);
        }
    }
}
