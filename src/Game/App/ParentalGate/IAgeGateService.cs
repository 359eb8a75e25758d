namespace AgeGate;

/// <summary>Hears how the gate was left: "success" or "error".</summary>
public delegate void OnAgeGateClosed(string answer);

/// <summary>Lets only adults through.</summary>
public interface IAgeGateService
{
    /// <summary>False if a gate is open already; the callback is then never called.</summary>
    /// <param name="purpose">What opens behind it, such as an address, for the adult to read.</param>
    bool ShowAgeGate(OnAgeGateClosed onGateClosed, string purpose = "");
}
