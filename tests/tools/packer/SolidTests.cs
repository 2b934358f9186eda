extern alias PackerTool;
using System.Numerics;
using PackerTool::Packer.Models;

namespace Tests.Packing;

public class SolidTests
{
    static SolidBuilder Build(string forms) =>
        new SolidRecipes([TemplateNode.Read($"<solids><solid name='A'>{forms}</solid><part name='Block'><box size='1' colour='#FFF'/></part></solids>",
            "A.xml")]).BuildSolid("A");

    [Theory]
    [InlineData("<box size='1 2 3' colour='#FFF'/>", 12)]
    [InlineData("<ball radius='1' sides='6' rings='4' colour='#FFF'/>", 36)]
    [InlineData("<turned sides='5' profile='0 0, 1 0, 0.8 1, 0 1.2' colour='#FFF'/>", 20)]
    [InlineData("<group scale='-1 1 1' turn='30 40 50'><box size='1' colour='#FFF'/></group>", 12)]
    [InlineData("<copy solid='Block' at='0 0 0' rough='0.05'/>", 12)]
    public void Triangles_face_outwards(string form, int triangles)
    {
        var solid = Build(form);
        var mesh = MeshFormat.Read(MeshFormat.Encode([.. solid.Corners], [.. solid.Colours]), "A");
        var centre = (mesh.Min + mesh.Max) / 2;
        Assert.Equal(triangles * 3, mesh.Positions.Length);
        for (var i = 0; i < mesh.Positions.Length; i++) Assert.True(Vector3.Dot(mesh.Normals[i], mesh.Positions[i] - centre) > 0);
    }

    [Fact]
    public void Forms_are_repeated_in_a_circle_and_mirrored()
    {
        var ring = Build("<around count='4' radius='2'><box size='0.2' colour='#FFF'/></around>");
        Assert.Equal(4 * 12, ring.Colours.Count);
        Assert.Equal(2.1f, ring.Corners.Max(static c => c.X), 0.001f);
        Assert.Equal(-2.1f, ring.Corners.Min(static c => c.Z), 0.001f);

        var pair = Build("<mirror><box size='1' at='3 0 0' colour='#FFF'/></mirror>");
        Assert.Equal((-3.5f, 3.5f), (pair.Corners.Min(static c => c.X), pair.Corners.Max(static c => c.X)));
    }

    [Fact]
    public void Copies_can_have_other_colours_without_changing_the_original()
    {
        var solids = new SolidRecipes([TemplateNode.Read("""
            <palette><colour name="fur" is="#FF0000"/><colour name="owner" is="#FFFFFF" owner="1"/></palette>
            """, "Palette.xml"), TemplateNode.Read("""
            <solids>
              <part name="Ball"><ball colour="fur"/></part>
              <solid name="Red"><copy solid="Ball"/></solid>
              <solid name="Owned"><copy solid="Ball" paint="fur owner"/><copy solid="Ball"/></solid>
            </solids>
            """, "A.xml")]);
        Assert.Equal(0x000000FFu, solids.BuildSolid("Red").Colours[0]);
        var owned = solids.BuildSolid("Owned").Colours;
        Assert.Equal((0xFFFFFFFFu, 0x000000FFu), (owned[0], owned[^1]));
    }
}
