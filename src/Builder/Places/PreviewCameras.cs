using System.Text;

namespace Velmora.Builder.Places;

/// <summary>The camera that flies over a stage before it begins, for every stage whose row asks for one: all fly the same ways.</summary>
public sealed class PreviewCameras : IMaker
{
    public IEnumerable<MadeFile> List(Content content) =>
        from stage in content.HasTables ? content.Tables.Scene.param.Where(scene => scene.cam == 1).Select(scene => scene.scene_name).Distinct() : []
        let camera = stage + "_preview_camera"
        select new MadeFile($"preview_camera/{camera}.xml", "", () => Encoding.UTF8.GetBytes($"""
            <Object>
              <Animator name="{camera}" controller="preview_camera/flight#flight">
                <Camera name="Camera" fieldOfView="31"/>
              </Animator>
            </Object>
            """));
}
