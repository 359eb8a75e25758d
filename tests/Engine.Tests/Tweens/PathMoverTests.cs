/*
 * Checks that a PathMover can be played, paused, finished and rewound twice over, with its
 * callbacks told once in each ride.
 */
using System.Numerics;
using Engine;

namespace Engine.Tests.Tweens;

public sealed class PathMoverTests : StageTest
{
    [Fact]
    public void A_path_in_the_scene_can_be_rewound_and_played_again()
    {
        var slide = Scene.Create("Slide").Add<PathMover>(path =>
        {
            path.points = [new(0, -1, 0), new(2, -3, 0)];
            path.lookAhead = 0.05f;
            path.ease = Ease.Linear;
        });
        List<string> told = [];
        float share = 0;
        slide.Stepped = () => share = slide.Run!.ElapsedShare;
        slide.Completed = () => told.Add("completed");
        slide.Rewound = () => told.Add("rewound");

        for (int ride = 0; ride < 2; ride++)
        {
            slide.Play();
            // The pause falls at half the way, and the half second run during it must not count:
            // the share stays 0.5, and another half second of playing reaches the end.
            Stage.Run(0.5f);
            slide.Pause();
            Stage.Run(0.5f);
            Assert.Equal(0.5f, share, 3);
            slide.Play();
            Stage.Run(0.5f);
            Assert.Equal(new Vector3(2, -3, 0), slide.Transform.Position);
            slide.Rewind();
            // Rewinding restores the turn as well, which following the path has changed.
            Assert.Equal((Vector3.Zero, Quaternion.Identity), (slide.Transform.Position, slide.Transform.Rotation));
        }

        Assert.Equal(["completed", "rewound", "completed", "rewound"], told);
    }
}
