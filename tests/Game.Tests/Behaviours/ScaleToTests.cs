/*
 * Grows a thing from scale 1 to 2 over half a second and checks the halfway size, the end size and
 * the answers; both cases share one course, and one is cut short.
 */
using System.Numerics;
using quillory.deprecated;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class ScaleToTests : StageTest
{
    [Theory]
    [InlineData(false, "True")]
    [InlineData(true, "")]
    public void A_thing_ends_at_its_new_size_also_when_it_is_stopped_on_the_way(bool isStopped, string told)
    {
        ScaleToBehaviour growing = Scene.Create("Ball").Add<ScaleToBehaviour>();
        var answers = new List<bool>();
        growing.Activate((Vector3.One, new Vector3(2), 0.5f, true)).Subscribe(answers.Add);
        Stage.Run(0.25f);
        Assert.InRange(growing.Transform.LocalScale.X, 1.3f, 1.7f);
        if (isStopped)
        {
            // Stop jumps straight to the end size, before the stage runs on, and no answer
            // follows.
            growing.Stop();
            Assert.Equal(new Vector3(2), growing.Transform.LocalScale);
        }

        Stage.Run(0.5f);
        Assert.Equal(new Vector3(2), growing.Transform.LocalScale);
        Assert.Equal(told, string.Join(" ", answers));
    }
}
