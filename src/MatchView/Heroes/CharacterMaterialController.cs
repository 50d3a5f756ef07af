using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Makes the model on its node translucent.
sealed class CharacterMaterialController : Component
{
    public void SetInvisibleMaterial() => SetOpacity(0.5f);

    public void SetVisible() => SetOpacity(1);

    void SetOpacity(float opacity) => Node.Get<ModelRenderer>()?.Material.Opacity = opacity;
}
