namespace AgeGate;

/// <summary>Hears how the gate was left: "success" or "error".</summary>
public delegate void OnAgeGateClosed(string answer);

/// <summary>The colours of a gate.</summary>
/// <param name="TextColor">Of the question.</param>
/// <param name="FinePrintColor">Of what lies behind the gate.</param>
/// <param name="DashColor">Of the year that is typed.</param>
/// <param name="GradientTopColor">Of the ground under the keys.</param>
public readonly record struct GateProperties(Color TextColor, Color FinePrintColor, Color DashColor, Color GradientTopColor);

/// <summary>Lets only adults through.</summary>
public interface IAgeGateService
{
    GateProperties Properties { get; set; }

    /// <summary>False if a gate is open already; the callback is then never called.</summary>
    /// <param name="purpose">What opens behind it, such as an address, for the adult to read.</param>
    bool ShowAgeGate(OnAgeGateClosed onGateClosed, string purpose = "");
}
