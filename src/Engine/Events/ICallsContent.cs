namespace Engine;

/// <summary>An event that content may have answered.</summary>
public interface ICallsContent
{
    /// <summary>Whom content has it call, in this order.</summary>
    IEnumerable<object> Targets { get; }
}
