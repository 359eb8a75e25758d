/*
 * Finds models by reflection, so a new public static field on a shelf class appears on its sheet
 * without a change here.
 */
using System.Reflection;
using Bravonauts.Content.Modelling;

namespace Sheets;

/// <summary>Shows all models that a class offers.</summary>
internal static class ModelSheets
{
    public static ContactSheet Of(Type shelf, float turn = 20) =>
        new(shelf.Name, [.. ModelsOf(shelf).Select(model => new Exhibit(model.Name, () => model.Make(), turn))]);

    /// <summary>
    /// A field may hold one model or several; fields of other types add nothing, and properties are
    /// not looked at.
    /// </summary>
    private static IEnumerable<Model> ModelsOf(Type shelf) =>
        shelf.GetFields(BindingFlags.Public | BindingFlags.Static).SelectMany(field => field.GetValue(null) switch
    {
        Model model => [model],
        IEnumerable<Model> models => models,
        _ => [],
    });
}
