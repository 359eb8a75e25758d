namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Something that is charged, as a <see cref="ChargingBubble"/> shows it.</summary>
public interface IChargeable
{
    ReadOnlyObservableValue<Vector3> ChargeableTargetPosition { get; }

    /// <summary>From 0 to <see cref="CarChargingActivity.FullCharge"/>.</summary>
    ReadOnlyObservableValue<float> CurrentCharge { get; }

    /// <summary>It stands there and is not yet full.</summary>
    ReadOnlyObservableValue<bool> ReadyToCharge { get; }

    /// <summary>The hose is in.</summary>
    ReadOnlyObservableValue<bool> Charging { get; }
}
