using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Gathers those who see a fight. For one that is told as a scene event take <see cref="CiviliansOnScreenDuringActiveSceneEventSource"/>.
/// </summary>
public sealed class CiviliansOnScreenDuringTheCacklorgFightSource : CiviliansOnScreenSource
{
    /// <summary>Carries the <see cref="ICanRunStream"/> of the fight, which says no as long as it lasts.</summary>
    [Required] public SceneObject? cacklorFight;

    protected override void OnStart()
    {
        ReadOnlyObservableValue<bool> isQuiet = cacklorFight!.Get<ICanRunStream>()!.CanRun;
        Observable<Unit> ended = isQuiet.Where(static quiet => quiet).AsUnitObservable();
        Gather(isQuiet.Where(static quiet => !quiet).AsUnitObservable(), ended);
        ended.Subscribe(_ => WithdrawAll()).AddTo(this);
    }
}
