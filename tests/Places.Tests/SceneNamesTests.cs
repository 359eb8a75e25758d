/*
 * Checks how AllPlaces turns a word into a scene name, and that its list of places agrees with
 * itself. The examples cover scene names, names of packs and corners, and corners written as
 * pack/corner.
 */
namespace Bravonauts.Places.Tests;

public sealed class SceneNamesTests
{
    [Theory]
    [InlineData("NC_main", "NC_main")]
    [InlineData("zoo", "NC_main")]
    [InlineData("PartyTower", "PHPT_main")]
    [InlineData("BandRoom", "KAH_indoor")]
    [InlineData("Street", "StarbraveHelpsOut")]
    [InlineData("TrickOrTreat/Street", "TOT_main")]
    [InlineData("KippoVsSparkjaw_bossBattle", "KVS_bossBattle")]
    [InlineData("Course", "VTDT_ObstacleCourse")]
    [InlineData("ValorixAcademy/KippoWebSwing", "VA_KippoWebSwing")]
    [InlineData("SnowPicnic", "SnowPicnic")]
    public void A_scene_goes_by_its_own_name_its_packs_and_its_corners(string word, string scene) => Assert.Equal(scene, AllPlaces.SceneFor(word));

    /// <summary>
    /// Both sides are sorted, so the order of the names doesn't matter, but a name that leads to
    /// the wrong scene does.
    /// </summary>
    [Fact]
    public void Every_name_that_is_listed_opens_another_scene() =>
        Assert.Equal(AllPlaces.All.Select(static place => place.Name).Order(), AllPlaces.Names.Split(", ").Select(AllPlaces.SceneFor).Order());

    [Fact]
    public void Every_scene_stands_in_the_list_once() => Assert.Distinct(AllPlaces.All.Select(static place => place.Scene));
}
