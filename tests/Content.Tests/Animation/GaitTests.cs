/*
 * Walks a figure at several speeds and checks that a planted foot neither slides over the ground
 * nor sinks into it. The test moves the figure forward itself in every frame and tells the
 * animator the same speed, so the stride has to match the movement. From each frame it takes the
 * world position of both soles, gathers the sliding speed of planted feet, and finally judges the
 * median and the lowest point.
 */
using System.Numerics;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;
using Engine;
using Engine.Tests;

namespace Content.Tests.Animation;

public sealed class GaitTests : StageTest
{
    [Theory]
    [InlineData(0.7f)]
    [InlineData(1.4f)]
    [InlineData(2)]
    [InlineData(2.5f)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_foot_on_the_ground_stays_where_it_is(float speed)
    {
        SceneObject figure = Scene.Create("Figure");
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(figure.Transform);
        Animator animator = figure.Add<Animator>(made => made.controller = BaseCharacter.Controller);
        animator.SetFloat("walkSpeed", speed);
        Stage.Run(1);

        List<float> slides = [];
        float lowest = 1;
        Dictionary<string, Vector3> last = [];
        for (int frame = 0; frame < 120; frame++)
        {
            figure.Transform.Position += new Vector3(0, 0, speed * Clock.FrameSeconds);
            Stage.Step();
            foreach (string name in new[] { Skeleton.FootLeft, Skeleton.FootRight })
            {
                Transform foot = bones[name];
                Vector3 sole = foot.ToWorldPoint(new Vector3(0, -Skeleton.AnkleHeight, 0));
                lowest = MathF.Min(lowest, sole.Y);
                // A foot counts as planted when its pitch is within 4 degrees of level and its
                // sole lies below 0.02. The first frame has no earlier sole to compare with and
                // adds nothing.
                if (MathF.Abs(Rotations.DeltaAngle(0, foot.EulerAngles.X)) < 4 && sole.Y < 0.02f && last.TryGetValue(name, out Vector3 before))
                {
                    // The way covered in one frame times the frame rate gives units per second,
                    // which can be compared with the walking speed.
                    slides.Add(MathF.Abs(sole.Z - before.Z) * Clock.FramesPerSecond);
                }

                last[name] = sole;
            }
        }

        // The indexes below pick the median and the 90% mark only from a sorted list. At speed 2
        // the median must stay below 0.24; with no planted frame at all the indexing throws and
        // the test fails.
        slides.Sort();
        Console.WriteLine($"{speed}: {slides.Count} median {slides[slides.Count / 2]:0.00} 90% {slides[slides.Count * 9 / 10]:0.00} lowest {lowest:0.000}");
        Assert.True(slides[slides.Count / 2] < speed * 0.12f, $"slides at {slides[slides.Count / 2]}");
        Assert.InRange(lowest, -0.02f, 0.01f);
    }
}
