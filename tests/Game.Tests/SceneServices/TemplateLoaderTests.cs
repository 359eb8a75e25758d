/*
 * Loads templates through AddressablePrefabLoader and checks who owns the results. The constructor
 * registers one template, "Templates/Road", and each test subscribes to load streams and collects
 * the answers. Instances belong to the loader until they are unloaded, and a failed load is still
 * answered, with an empty response.
 */
using System.Numerics;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Tests.SceneServices;

public sealed class TemplateLoaderTests : StageTest
{
    private static readonly TemplateReference Road = new("Templates/Road");

    private readonly AddressablePrefabLoader loader;
    private readonly List<PrefabLoadResponse> answers = [];

    public TemplateLoaderTests()
    {
        Stage.Get<Resources>().Add("Templates/Road", new SceneObject("Road"));
        loader = Scene.Create("Loader").Add<AddressablePrefabLoader>();
    }

    [Fact]
    public void Each_subscriber_gets_a_piece_of_its_own_until_the_loader_ends()
    {
        Observable<PrefabLoadResponse> load =
            loader.InstantiateAssetReferenceStream(Road, new InstantiationParameters(Vector3.UnitX, Quaternion.Identity));
        load.Subscribe(answers.Add);
        load.Subscribe(answers.Add);
        // Dropped before the load is done, this subscription must get no answer and leave no
        // instance behind; the check for empty roots at the end would find one.
        load.Subscribe(answers.Add).Dispose();
        // Loading doesn't finish within the call to Subscribe, so answers come only once the stage
        // runs.
        Assert.Empty(answers);
        Stage.Run(0.1f);

        Assert.Equal(2, answers.Count);
        Assert.All(answers, answer => Assert.Equal(Vector3.UnitX, answer.InstantiatedGameObject!.Transform.Position));
        loader.UnloadAndDestroy(answers[0].InstantiatedGameObject);
        // Only the first instance was unloaded by hand; the second has to go with the loader.
        loader.SceneObject.Destroy();
        Stage.Step();
        Assert.All(answers, answer => Assert.True(answer.InstantiatedGameObject!.IsDestroyed));
        Assert.Empty(Scene.Roots.ToArray());
    }

    [Fact]
    public void What_can_t_be_loaded_is_answered_too()
    {
        loader.InstantiateAssetReferenceStream(null, default).Subscribe(answers.Add);
        loader.InstantiateAssetReferenceStream(new TemplateReference("Templates/Nowhere"), default).Subscribe(answers.Add);
        loader.UnloadAndDestroy(null);
        Stage.Run(0.1f);

        Assert.Equal([new PrefabLoadResponse(null, false), new PrefabLoadResponse(null, false)], answers);
        string[] errors = TakeErrors();
        // The two null cases are logged straight away, so they come before the failed load,
        // although that was asked for ahead of the null unload.
        Assert.Equal(["Prefab Asset Reference is null", "GameObject is null"], errors[..2]);
        Assert.Contains(errors, error => error.StartsWith("Exception when loading prefab: "));
    }
}
