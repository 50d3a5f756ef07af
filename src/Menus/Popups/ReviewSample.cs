/*
 * Shows the question of `ReviewUIService` without callbacks, so answering it opens no page and
 * saves nothing.
 */
using Autofac;

namespace Gorvash.Menus;

sealed class ReviewSample() : MenuSample<GenericPopupMenuView>("review", GenericPopupLayout.Build)
{
    protected override void Fill(GenericPopupMenuView view) =>
        view.SetData(ReviewUIService.Question(view.Node.Scene!.Scope.Resolve<Texts>()));
}
