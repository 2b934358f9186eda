/*
 * Packs a template as its unchanged text under the given kind. The check expands the templates it
 * uses, plans the components, and then looks up the assets and table rows they refer to. Local
 * functions share the work: Find supplies used templates, Use records dependencies, and Complain
 * filters messages by file.
 */
namespace Packer.Makers;

sealed class TemplateMaker(string kind) : Maker
{
    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(Template), package.Path)];

    public override void CheckContentAndAddDependencies(Package package, AssetIndex index, Problems problems)
    {
        var source = package.Sources[0];
        problems.TryReadContent(source.FullPath, () =>
        {
            var root = TemplateNode.Read(source.ReadText(), source.FullPath);
            // Errors inside a used template are only reported when that template itself is checked. Complain ignores them here.
            var plan = new TemplatePlan(TemplateUse.ExpandUses(root, Find, Complain), Complain);
            foreach (var link in plan.Components.SelectMany(static c => c.Assets))
                if (index.Find(link.Type, link.Name, message => Complain(link.At, message)) is { } asset) Use(asset);
            foreach (var (at, table, row) in plan.Components.SelectMany(static c => c.Rows))
                if (!index.HasTableRow(table, row)) Complain(at, $"The table '{table}' has no '{row}'.");
        });

        // Called during expansion. It drops the lookup's message and signals an unknown name with
        // null.
        TemplateNode? Find(string name)
        {
            if (index.Find(typeof(Template), name, static _ => { }) is not { } other) return null;
            // The expansion serves only the check. The packed text still refers to the other
            // template, so its package becomes a dependency.
            Use(other);
            return TemplateNode.Read(other.Source.ReadText(), other.Source.FullPath);
        }

        void Use(KnownAsset asset)
        {
            // Assets of this package or always loaded ones need no dependency.
            if (asset.Package != package && !index.IsAlwaysLoaded(asset)) package.DirectDependencies.Add(asset.Package);
        }

        void Complain(TemplateNode at, string message)
        {
            if (at.File == source.FullPath) problems.Add(at, message);
        }
    }

    public override void WriteAssets(Package package, PackageFile file, Problems problems) =>
        file.AddAsset(package.Path, kind, package.Sources[0].ReadText());
}
