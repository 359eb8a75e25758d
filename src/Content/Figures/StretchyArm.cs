using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures;

/// <summary>
/// The right arm of somebody who can draw it out: the sleeve as it hangs, and in its place, while she reaches for something,
/// one whose pleats open as far as it takes.
/// </summary>
public static class StretchyArm
{
    private const int Bones = 8;

    /// <summary>Between two bones, as it is modelled. They may be brought closer and drawn apart.</summary>
    private const float Spacing = 0.3f;
    private const int PleatsPerBone = 3;

    public static Action<Doll> Of(Color one, Color other, Color glove, float shoulders)
    {
        var sleeve = new Figure("Sleeve", AccordionCostume.PleatedSleeve(one, other, glove)) { Shoulders = shoulders };
        var drawnOut = new Lazy<ModelPart>(() => Model(one, other, glove));
        return doll =>
        {
            List<Transform> bones = [];
            for (int i = 0; i < Bones; i++)
            {
                Vector3 place = i == 0 ? doll.Bones[Skeleton.ArmRight].LocalPosition : default;
                bones.Add(new SceneObject($"Stretch{i}", i == 0 ? doll.Bones[Skeleton.Chest] : bones[^1], place).Transform);
            }

            SkinnedMeshRenderer longArm = new SceneObject("LongArm", doll.Model.Transform) { Layer = doll.Model.Layer }
                .Add<SkinnedMeshRenderer>(arm =>
            {
                (arm.mesh, arm.SharedMaterials, arm.bones) = (drawnOut.Value.Mesh, drawnOut.Value.Materials, [.. bones]);
                arm.Enabled = false;
            });
            doll.Model.Transform.Parent!.SceneObject.Add<StretchyArmBoneActorComponent>(arms =>
                arms.arms["right"] = new StretchyArmBoneActorComponent.Arm
                {
                    bones = bones,
                    meshRenderers = [longArm],
                    normalArmMeshRenderers = [doll.Cover("Sleeve", sleeve)],
                });
        };
    }

    private static ModelPart Model(Color one, Color other, Color glove)
    {
        const float pleat = Spacing / PleatsPerBone;
        const float end = (Bones - 1) * Spacing;
        var make = new ModelBuilder { IsOffGround = true };

        // Along the way back to the shoulder, which is each bone's z axis.
        make.Within(default, new Vector3(90, 0, 0), () =>
        {
            make.Ball(0.09f, default, one);
            for (int i = 0; i < (Bones - 1) * PleatsPerBone; i++)
            {
                make.Turned([new(0, 0), new(0.055f, 0), new(0.1f, pleat / 2), new(0.055f, pleat), new(0, pleat)],
                    new Vector3(0, -(i + 1) * pleat, 0), i % 2 == 0 ? one : other, round: 0.012f, sides: 14);
            }

            make.Within(new Vector3(0, -end - 0.1f, 0), default, () => AccordionCostume.Glove(make, glove));
        });
        ModelPart part = make.Build("Long arm");
        part.Mesh.BoneWeights = Array.ConvertAll(part.Mesh.Positions, static place =>
        {
            float at = Math.Clamp(-place.Z / Spacing, 0, Bones - 1);
            int bone = Math.Min((int)at, Bones - 2);
            return new BoneWeights(bone, bone + 1, at - bone);
        });
        part.Mesh.BindPoses = [.. Enumerable.Range(0, Bones).Select(static i => Matrix4x4.CreateTranslation(0, 0, i * Spacing))];
        return part;
    }
}
