namespace Bravonauts.SceneServices;

/// <summary>A number that stands in the scene for others to follow.</summary>
public sealed class MonoReferenceFloat : Component, IReferenceFloat
{
    public float startingValue;

    public ReadOnlyObservableValue<float> Value => field ??= new ObservableValue<float>(startingValue);
}
