/*
 * Sets up the cover picture: Pose places the camera, three children through its local Put, a
 * bucket and, nearest to the camera, the two rows of teeth that frame it all. The positions are
 * fixed numbers that fit this one view, so whoever moves the camera or a child has to check the
 * rest.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Three masked children hold up their buckets, seen from inside a mouth.</summary>
internal static class TreatCover
{
    private static readonly Model Teeth = new("Teeth", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        for (int i = 0; i < 7; i++)
        {
            float x = (i - 3) * 0.4f;
            // x runs from -1.2 to 1.2, and its square bends the rows: the mouth is open by 1.52 in
            // the middle (0.76 to -0.76) and by about 1.12 at the ends.
            make.Block(new Vector3(0.37f, 0.6f, 0.16f), new Vector3(x, 0.76f - x * x * 0.16f, 0), Bright.White, round: 0.09f);
            make.Block(new Vector3(0.37f, 0.6f, 0.16f), new Vector3(x, -1.36f + x * x * 0.12f, 0), Bright.White, round: 0.09f);
        }
    });

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(3.3f, 1.25f, -8.8f), new Vector3(3.75f, 1.95f, 0), 50);
        Put(People.Pip, Masks.Pumpkin, new Vector3(2, 0, -4.5f), 14, Expressions.Happy);
        Put(People.Tilla, Masks.Frog, new Vector3(5.15f, 0, -4.5f), -16, Expressions.Happy);
        Put(People.Momo, Masks.Cat, new Vector3(3.3f, 0.05f, -6.1f), -4, Expressions.Laughing);
        Sweets.Bucket.AddTo(shoot.Scene, new Vector3(3.84f, 0.87f, -6.2f), -10, 0.6f);
        Teeth.AddTo(shoot.Scene, new Vector3(3.38f, 1.36f, -7.4f), 0, 0.72f);

        void Put(Figure child, Model mask, Vector3 at, float turn, FacialExpressionPresetSo face)
        {
            Doll doll = shoot.Put(child, at, turn,
                Engine.Pose.Rest.Upright().LeftArm(forward: 105, outward: 50).RightArm(forward: 20, outward: 30), face);
            doll.Model.Find("Hair")?.SetActive(false);
            // Hangs on the bone of the head, so it follows the pose and the turn of the child.
            mask.Make(doll.Bones[Skeleton.Head]);
        }
    }
}
