using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The chase. It is over when the villain has had enough.</summary>
public sealed class DrivingBossBattleGameContext : PoabGameContext
{
    [Required] public PoabDrivingBossBattleActivity? bossBattleActivity;

    public override Observable<Unit> Activate()
    {
        bossBattleActivity!.StartBossBattle();
        return bossBattleActivity.IsBossBattleActive.SkipWhile(static isActive => !isActive)
            .Where(static isActive => !isActive).Take(1).AsUnitObservable();
    }
}
