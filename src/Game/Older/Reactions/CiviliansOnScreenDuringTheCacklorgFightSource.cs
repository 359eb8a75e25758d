using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>A fight that others watch.</summary>
public interface ICacklorFight
{
    /// <summary>From when the villain is seen until he is gone.</summary>
    ReadOnlyObservableValue<bool> IsCacklorActive { get; }
}

/// <summary>
/// Gathers those who see a fight. For one that is told as a scene event take <see cref="CiviliansOnScreenDuringActiveSceneEventSource"/>.
/// </summary>
public sealed class CiviliansOnScreenDuringTheCacklorgFightSource : CiviliansOnScreenSource
{
    /// <summary>Carries the <see cref="ICacklorFight"/>.</summary>
    [Required] public SceneObject? cacklorFight;

    protected override bool BeginsWithAll => false;

    protected override void OnStart()
    {
        ReadOnlyObservableValue<bool> isOn = cacklorFight!.Get<ICacklorFight>()!.IsCacklorActive;
        Observable<Unit> ended = isOn.Where(static isActive => !isActive).AsUnitObservable();
        Gather(isOn.Where(static isActive => isActive).AsUnitObservable(), ended);
        ended.Subscribe(_ => WithdrawAll()).AddTo(this);
    }
}
