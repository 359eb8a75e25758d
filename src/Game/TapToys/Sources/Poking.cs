namespace Bravonauts.TapToys;

public static class Poking
{
    /// <summary>Lets a thing hear a tap that something else has taken.</summary>
    /// <param name="hit">Where the finger would have met it.</param>
    public static void Poke(this SceneObject thing, PointerData finger, PointerHit hit)
    {
        var poke = new PointerData(finger.Id) { Position = finger.Position, PressPosition = finger.Position, PressHit = hit, Hit = hit };
        foreach (PointerEvent moment in (ReadOnlySpan<PointerEvent>)[PointerEvent.Down, PointerEvent.Up, PointerEvent.Click])
        {
            thing.FindHandler(moment)?.Send(moment, poke);
        }
    }
}
