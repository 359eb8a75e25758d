using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>Arms that can be drawn out, by name. Each has a chain of bones, and a plain arm that is seen the rest of the time.</summary>
public interface IStretchyArmBoneActorComponent : IActorComponent
{
    /// <summary>From the shoulder to the hand; none for an arm that it doesn't have.</summary>
    IReadOnlyList<Transform>? TestGetBones(string armId);

    void TestActivateArm(string armId);

    void TestDeactivateArm(string armId);
}

public sealed class StretchyArmBoneActorComponent : Component, IStretchyArmBoneActorComponent
{
    public Dictionary<string, Arm> arms = [];

    public IReadOnlyList<Transform>? TestGetBones(string armId) => arms.GetValueOrDefault(armId)?.Bones;

    public void TestActivateArm(string armId) => Show(armId, isStretchy: true);

    public void TestDeactivateArm(string armId) => Show(armId, isStretchy: false);

    private void Show(string armId, bool isStretchy)
    {
        if (arms.TryGetValue(armId, out Arm? arm))
        {
            arm.meshRenderers.ForEach(part => part.Enabled = isStretchy);
            arm.normalArmMeshRenderers.ForEach(part => part.Enabled = !isStretchy);
        }
    }

    [Authored]
    public sealed class Arm
    {
        public List<Transform> bones = [];
        public List<SkinnedMeshRenderer> meshRenderers = [];
        public List<SkinnedMeshRenderer> normalArmMeshRenderers = [];

        public IReadOnlyList<Transform> Bones => bones;

        public IReadOnlyList<SkinnedMeshRenderer> MeshRenderers => meshRenderers;

        public IReadOnlyList<SkinnedMeshRenderer> NormalArmMeshRenderers => normalArmMeshRenderers;
    }
}
