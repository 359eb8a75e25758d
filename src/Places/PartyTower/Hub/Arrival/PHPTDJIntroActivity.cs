using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Puts the heroes to their places when the child comes back from the record: there nothing is won or lost.</summary>
public sealed class PHPTDJIntroActivity : ArrivalActivity
{
    protected override void OnStart()
    {
        if (CameFromPreviousScene)
        {
            After.Frames().Subscribe(_ => PutHeroesToStart()).AddTo(this);
        }
    }
}
