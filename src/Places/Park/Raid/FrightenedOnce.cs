using R3;

namespace Bravonauts.Places.Park;

/// <summary>Of those whom another source gives, each once in a raid: who comes back has got used to it.</summary>
internal sealed class FrightenedOnce : LiveActorSource
{
    /// <summary>Carries the other source.</summary>
    [Required] public SceneObject? actorSourceObject;
    [Required] public CacklorActivity? cacklorActivity;

    private readonly HashSet<IActor> frightened = [];

    protected override void OnStart()
    {
        actorSourceObject!.Get<IActorSource>()!.Actors.Where(frightened.Add).Subscribe(Offer).AddTo(this);
        cacklorActivity!.IsActivityRunning.Where(static isRunning => !isRunning).Subscribe(_ =>
        {
            foreach (IActor actor in frightened)
            {
                Withdraw(actor);
            }

            frightened.Clear();
        }).AddTo(this);
    }
}
