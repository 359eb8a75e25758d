using Bravonauts.Casting;
using R3;

namespace Bravonauts.Everyday;

/// <summary>A thrown shield's way out and back.</summary>
internal static class ShieldFlight
{
    private const float SecondsOfFlight = 2.6f;

    /// <summary>The hand goes up a little before the shield is there.</summary>
    private const float SecondsToCatch = SecondsOfFlight - 0.2f;

    /// <summary>Answers when it is time to catch it. The flight ends with the stay at the latest.</summary>
    public static Observable<Unit> Fly(this BehaviourDescriptor flight, IActor shield, Stay stay)
    {
        var arrived = new Subject<Unit>();
        flight.Run<ITargetedEphemeralBehaviour<float, Unit>>(shield).Behaviour?.Activate(SecondsOfFlight).Subscribe(arrived.OnNext).AddTo(stay);
        return After.Seconds(SecondsToCatch).Merge(arrived).Take(1);
    }
}
