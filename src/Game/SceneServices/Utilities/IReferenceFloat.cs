namespace Bravonauts.SceneServices;

/// <summary>A number that one thing in the scene keeps and others follow, such as the strength of the wind.</summary>
public interface IReferenceFloat
{
    ReadOnlyObservableValue<float> Value { get; }
}
