/*
 * Pats a thing thirty times in quick succession and compares its scale and rotation with those
 * noted before the first pat. The object that is touched and the one that moves may differ, as
 * with the pipe and its organ.
 */
namespace Bravonauts.Places.Tests;

/// <summary>Small children pat: many quick taps on one thing.</summary>
public sealed class PatsTests : PlaceTest
{
    [Theory]
    [InlineData("VA_main", "Pipe 3", "Sandwich organ")]
    [InlineData("BWS_Main", "Igloo", "Igloo", -10f)]
    [InlineData("BABS_main", "Night lamp", "Night lamp")]
    [InlineData("BABS_main", "Station clock", "Station clock")]
    public void What_is_patted_stands_as_before_three_seconds_later(string place, string patted, string moved, float? x = null)
    {
        GoTo(place, from: null);
        if (x is { } there)
        {
            LookAt(there);
        }

        Stage.Run(2);
        Transform thing = Here.Find(moved)!.Transform;
        (Vector3 size, Quaternion turn) = (thing.LocalScale, thing.LocalRotation);
        Vector2 point = ((Spot)Here.Find(patted)!).FindTouchable(Stage);
        for (int i = 0; i < 30; i++)
        {
            // Each pat holds for a thirtieth of a second, so the whole series takes about one
            // second.
            Finger.Down(point).Wait(1 / 30f).Up();
        }

        Stage.Run(3);
        Assert.Equal(0, Rotations.Angle(turn, thing.LocalRotation), 0.5f);
        Assert.True(Vector3.Distance(size, thing.LocalScale) < 0.01f, $"{size} became {thing.LocalScale}.");
    }
}
