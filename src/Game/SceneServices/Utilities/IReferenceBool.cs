namespace Bravonauts.SceneServices;

/// <summary>A yes or no that one thing in the scene keeps and others follow, such as whether the windmill works.</summary>
public interface IReferenceBool
{
    ReadOnlyObservableValue<bool> Value { get; }
}
