namespace Bravonauts.Older;

/// <summary>Says whether the activity on the same object may begin anything new, so that a fight can hush what goes on around it.</summary>
public interface ICanRunStream
{
    ReadOnlyObservableValue<bool> CanRun { get; }
}
