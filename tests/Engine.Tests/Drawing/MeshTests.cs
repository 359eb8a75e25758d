/*
 * Lets two threads ask a fresh mesh for its bounds at the same moment, 200 times over, and expects
 * both to get the finished result.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public sealed class MeshTests
{
    [Fact]
    public void Whoever_asks_for_the_bounds_while_they_are_worked_out_gets_them_whole()
    {
        for (int round = 0; round < 200; round++)
        {
            Mesh mesh = new("Long") { Positions = [.. Enumerable.Range(0, 5000).Select(static i => new Vector3(i))] };
            using Barrier start = new(2);
            Bounds[] seen = new Bounds[2];
            Thread[] threads = [.. Enumerable.Range(0, 2).Select(i => new Thread(() =>
            {
                // The barrier holds each thread until both have arrived, so that their reads are
                // likely to overlap.
                start.SignalAndWait();
                seen[i] = mesh.Bounds;
            }))];
            Array.ForEach(threads, static thread => thread.Start());
            Array.ForEach(threads, static thread => thread.Join());
            // The points run up to 4999; bounds read halfway would show a smaller maximum.
            Assert.All(seen, static bounds => Assert.Equal(new Vector3(4999), bounds.Max));
        }
    }
}
