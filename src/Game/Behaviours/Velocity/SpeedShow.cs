using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Measures how fast an actor is moved, by whomever, and shows it in effects as long as some work lasts.</summary>
internal sealed class SpeedShow
{
    private readonly IAnchoringComponent anchoring;
    private readonly VelocityEffects effects;
    private readonly float speedOfOne;
    private Vector3 lastPlace;

    public SpeedShow(IAnchoringComponent anchoring, VelocityEffects effects, float speedOfOne)
    {
        (this.anchoring, this.effects, this.speedOfOne) = (anchoring, effects, speedOfOne);
        effects.Disable();
    }

    public void Begin(CompositeDisposable work)
    {
        effects.Enable();
        work.Add(Disposable.Create(effects.Disable));
        Every.Frame.Where(static _ => Time.Delta > 0).Subscribe(_ =>
        {
            Vector3 place = anchoring.GetPosition("default");
            float speed = Vector3.Distance(place, lastPlace) / Time.Delta / speedOfOne;
            lastPlace = place;
            effects.Update(speed);
        }).AddTo(work);
    }
}
