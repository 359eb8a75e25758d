/*
 * Builds an object with four stars and hands their transforms to a DizzyParticleController, which
 * has the speeds and amounts to turn them by. Each star hangs in a chain of nested objects, one
 * for each kind of turning.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Effects;

namespace Bravonauts.Content.Effects;

/// <summary>Four stars that circle round a dizzy head, as long as they are shown.</summary>
public static class CirclingStars
{
    /// <summary>
    /// One model for all the stars; Make takes a new picture from it for each.
    /// </summary>
    private static readonly Model LittleStar = new("Little star", static make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        make.Cutout(Outlines.Star(0.12f), 0.03f, default, Bright.Sun, round: 0.01f);
    });

    public static SceneObject Make()
    {
        var stars = new SceneObject("Circling stars");
        stars.Add<DizzyParticleController>(it =>
        {
            for (int i = 0; i < 4; i++)
            {
                // Starts the stars at 0, 90, 180 and 270 degrees, evenly round the head.
                SceneObject around = new("Around", stars.Transform) { Transform = { LocalEulerAngles = new Vector3(0, i * 90, 0) } };
                SceneObject tilt = new("Tilt", around.Transform);
                // Sits 0.5 off the axis, so that turning its parents carries it round in a circle.
                SceneObject star = new("Star", tilt.Transform, new Vector3(0.5f, 0, 0));
                SceneObject picture = LittleStar.Make(star.Transform);
                it.dizzyElements.Add(new()
                {
                    yawRotator = around.Transform,
                    yawSpeed = 200,
                    pitchRotator = tilt.Transform,
                    pitchAmount = 12,
                    pitchSpeed = 30,
                    rollRotator = picture.Transform,
                    minRollSpeed = 60,
                    maxRollSpeed = 160
                });
                // Faces the viewer through this transform and rolls through the picture inside it,
                // so neither rotation overwrites the other.
                it.billboardElements.Add(star.Transform);
            }
        });
        return stars;
    }
}
