namespace Bravonauts.SceneServices;

/// <summary>Keeps its object at one depth, whatever moves it.</summary>
public sealed class OverrideZPosition : Component
{
    public float zPosition;

    protected override void OnLateUpdate() => Transform.Position = Transform.Position with { Z = zPosition };
}
