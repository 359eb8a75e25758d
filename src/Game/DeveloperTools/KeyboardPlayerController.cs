using System.Numerics;

namespace Bravonauts.DeveloperTools;

/// <summary>Moves its object with the arrow keys, for trying things out.</summary>
public sealed class KeyboardPlayerController : Component
{
    /// <summary>Units a second.</summary>
    public float moveSpeed = 5;

    protected override void OnUpdate()
    {
        var way = new Vector3(Axis(Key.Left, Key.Right), Axis(Key.Down, Key.Up), 0);
        Transform.Position += Transform.ToWorldDirection(way * moveSpeed * Time.Delta);
    }

    private float Axis(Key back, Key forth)
    {
        Keyboard keyboard = Stage.Get<Keyboard>();
        return (keyboard.IsHeld(forth) ? 1 : 0) - (keyboard.IsHeld(back) ? 1 : 0);
    }
}
